/*
 * Draws titled groups of rows of check boxes. The ticks belong to the owner: they come in through
 * values, and a click goes out through onChange, after toggleOption has applied the rules of the
 * row. A new tick shows once the owner has put the reported selectedValues back into values. The
 * props pass from OptionGroups through Group to Row, and the one state kept here is whether a
 * group is open.
 */
import clsx from "clsx";
import { useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { Checkbox } from "../choices/Checkbox.tsx";
import { Icon } from "../icons/Icon.tsx";
import { Text } from "../typography/Text.tsx";
import type { OptionGroup, OptionRow } from "./OptionGroup.ts";
import styles from "./options.module.css";
import { toggleOption } from "./toggleOption.ts";

/**
 * The state of one row, which the owner keeps under the key of the row.
 */
interface OptionRowValue {
  selectedValues: readonly string[];
  isDisabled?: boolean | undefined;
}

interface OptionChange<Key extends string = string> {
  groupKey: string;
  itemKey: Key;
  /** All that is ticked in the row now. */
  selectedValues: string[];
  /**
   * The one value that was clicked. Others in selectedValues may have come or gone with it by the
   * rules.
   */
  toggledValue: string;
  /**
   * Whether the click ticked the value or unticked it.
   */
  isSelected: boolean;
}

export type OptionGroupsProps<Key extends string = string> = {
  groups: readonly OptionGroup<Key>[];
  /** What is ticked in each row. */
  values: Partial<Record<Key, OptionRowValue>>;
  /**
   * Called once for each click, however many ticks it changes.
   */
  onChange?: ((change: OptionChange<Key>) => void) | undefined;
  /**
   * Puts the boxes of all rows out of use. Groups can still be opened and closed.
   */
  isDisabled?: boolean | undefined;
  variant?: "default" | "compact" | undefined;
  /** Lets groups be closed. */
  collapsible?: boolean | undefined;
  className?: string | undefined;
};

/** Rows of check boxes in titled groups, where ticking one may tick or untick others. */
export function OptionGroups<Key extends string>(props: OptionGroupsProps<Key>) {
  const { groups, variant, className } = props;
  return (
    <div className={clsx(styles.groups, variant === "compact" && styles.compact, className)}>
      {groups.map((group) => (
        <Group key={group.groupKey} {...props} group={group} />
      ))}
    </div>
  );
}

type GroupProps<Key extends string> = OptionGroupsProps<Key> & { group: OptionGroup<Key> };

/**
 * collapsible is taken out here, and the other props go on to the rows.
 */
function Group<Key extends string>({ group, collapsible = false, ...props }: GroupProps<Key>) {
  const { t } = useTranslation();
  // Ties the head to its rows for screen readers through aria-controls.
  const rowsId = useId();
  // Read once, when the group first appears. A later change of defaultCollapsed neither opens nor
  // closes it.
  const [isOpen, setOpen] = useState(!group.defaultCollapsed);
  // The head is a button even where groups cannot be closed, but then a disabled one without a
  // chevron. The rows of a closed group are not rendered, which loses no tick, as none is kept in
  // them.
  return (
    <div className={styles.group}>
      <button
        type="button"
        className={styles.head}
        disabled={!collapsible}
        aria-expanded={isOpen}
        aria-controls={rowsId}
        onClick={() => setOpen(!isOpen)}
      >
        <Text $preset="h5">{group.groupI18nLabel ? t(group.groupI18nLabel) : group.groupLabel}</Text>
        {collapsible && (
          <Icon iconName={isOpen ? "chevronDown" : "chevronRight"} size="small" color="subtle" />
        )}
      </button>
      {isOpen && (
        <div id={rowsId} className={styles.rows}>
          {group.items.map((row) => (
            <Row key={row.key} {...props} group={group} row={row} />
          ))}
        </div>
      )}
    </div>
  );
}

function Row<Key extends string>({ row, ...props }: GroupProps<Key> & { row: OptionRow<Key> }) {
  const { group, values, onChange } = props;
  const { t } = useTranslation();
  // A row without an entry in values has nothing ticked and can be used.
  const { selectedValues = [], isDisabled } = values[row.key] ?? {};
  // Needed even where renderLabel is shown, since the name of each box starts with it.
  const rowLabel = row.i18nLabel ? t(row.i18nLabel) : row.label;

  // Stores nothing. It works out the whole new row from the ticks last given: with "view" ticked
  // and a rule that "delete" implies "edit", ticking "delete" reports all three.
  function toggle(toggledValue: string, isSelected: boolean) {
    onChange?.({
      groupKey: group.groupKey,
      itemKey: row.key,
      selectedValues: toggleOption(selectedValues, toggledValue, isSelected, row.relationships),
      toggledValue,
      isSelected,
    });
  }

  return (
    <div className={styles.row}>
      {row.renderLabel ?? <Text>{rowLabel}</Text>}
      <div className={styles.options}>
        {row.options.map(({ value, label, i18nLabel, ...option }) => {
          // The visible text is the option alone. The aria-label puts the row before it, because
          // "Read" by itself would name a box in several rows.
          const optionLabel = i18nLabel ? t(i18nLabel) : label;
          // One of the three, the whole component, the row or the option, is enough to put the box
          // out of use. It still shows its tick.
          return (
            <Checkbox
              key={value}
              aria-label={`${rowLabel} - ${optionLabel}`}
              isSelected={selectedValues.includes(value)}
              isDisabled={props.isDisabled || isDisabled || option.isDisabled}
              onChange={(isSelected) => toggle(value, isSelected)}
            >
              <Text>{optionLabel}</Text>
            </Checkbox>
          );
        })}
      </div>
    </div>
  );
}
