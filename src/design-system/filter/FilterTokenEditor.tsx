/*
 * The popover content for one filter: its operator, its value and a button to remove it. Changes
 * go into the shared query by the filter's place. Choosing a value or removing the filter also
 * closes the editor, while a new operator leaves it open so that the value can still be changed.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { PopoverCard } from "../popovers/PopoverCard.tsx";
import { Select } from "../selects/Select.tsx";
import { Text } from "../typography/Text.tsx";
import { changeToken, removeToken } from "./changeQuery.ts";
import { FilterValueEditor } from "./editors/FilterValueEditor.tsx";
import { useTessaroFilter } from "./FilterContext.ts";
import type { FilterTokenProps } from "./FilteringProperty.ts";
import styles from "./filter.module.css";
import { getFilterOperatorOptions } from "./getFilterOperatorOptions.ts";

/** Changes one filter, or removes it. */
export function FilterTokenEditor(props: FilterTokenProps) {
  const { tokenState, tokenIdx, filteringProperty } = props;
  // A property may name no operators; the choice is then built from an empty list and the input
  // type.
  const { propertyLabel, inputType, operators = [] } = filteringProperty;
  const { t } = useTranslation();
  const { setQuery, setOpenedToken } = useTessaroFilter();
  const close = () => setOpenedToken(undefined);
  return (
    <PopoverCard className={styles.editor}>
      <div className={styles.header}>
        <Text $preset="subtitle">{t(propertyLabel)}</Text>
        <Select
          variant="small"
          aria-label={t(propertyLabel)}
          placeholder={t("SelectOne")}
          isRequired
          popoverWidth={200}
          items={getFilterOperatorOptions({ inputType, operators, t })}
          selectedKey={tokenState.operator}
          onSelectionChange={(operator) => setQuery((query) => changeToken(query, tokenIdx, { operator }))}
        />
      </div>
      <FilterValueEditor
        {...props}
        onClose={close}
        onValueChange={(value, valueLabel) => {
          // The update works on the current query and not on the one last drawn, so a change made
          // just before is not lost. The label travels with its value, so that a new value does
          // not go in beside the text of the old one.
          setQuery((query) => changeToken(query, tokenIdx, { value, valueLabel }));
          close();
        }}
      />
      <Button
        $size="small"
        $color="danger"
        iconName="delete"
        onPress={() => {
          // Removing moves later filters one place forward. Without closing, the open place would
          // then belong to the next filter, and its editor would appear.
          setQuery((query) => removeToken(query, tokenIdx));
          close();
        }}
      >
        {t("RemoveFilter")}
      </Button>
    </PopoverCard>
  );
}
