/*
 * Draws the button that adds a filter, with a popover listing the properties not yet in use.
 * Choosing one changes the query, closes this list and opens the editor of the new filter, all
 * through the shared filter context.
 */
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { PopoverCard } from "../popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../popovers/PopoverTrigger.tsx";
import { addToken } from "./changeQuery.ts";
import { useTessaroFilter } from "./FilterContext.ts";
import type { FilteringProperty } from "./FilteringProperty.ts";
import styles from "./filter.module.css";
import { LatePropertyOptions } from "./lateFilterParts.tsx";
import { useCatchFocus } from "./useCatchFocus.ts";

/** Adds a filter for a property that has none, and opens it. */
export function FilterPropertyList() {
  const { t } = useTranslation();
  const filter = useTessaroFilter();
  const { query, setQuery, setOpenedToken, setOpenSelectQueryKey } = filter;
  // A property counts as used after one filter, so a second one for it can only come with the
  // query itself. When none are left, the button is disabled.
  const used = new Set(query.tokens.map(({ propertyKey }) => propertyKey));
  const unused = filter.props.filteringProperties.filter(
    ({ key, isLinkOnly }) => !isLinkOnly && !used.has(key),
  );
  const buttonRef = useRef<HTMLButtonElement>(null);
  // A filter takes its chip along when it is removed.
  useCatchFocus(buttonRef, query.tokens.length);

  function add(property: FilteringProperty) {
    setQuery((current) => addToken(current, property));
    setOpenSelectQueryKey(false);
    // The query here is still the one before the addition, so its length is the place of the
    // appended filter: with filters at 0 and 1, place 2 is opened.
    setOpenedToken(query.tokens.length);
  }
  return (
    <PopoverTrigger
      placement="bottom start"
      isOpen={filter.isSelectQueryKeyOpened}
      onOpenChange={setOpenSelectQueryKey}
      trigger={
        <SolidButton $size="small" iconName="plus" buttonRef={buttonRef} isDisabled={unused.length === 0}>
          {t("AddFilter")}
        </SolidButton>
      }
    >
      <PopoverCard className={styles.properties}>
        <LatePropertyOptions properties={unused} onChoose={add} />
      </PopoverCard>
    </PopoverTrigger>
  );
}
