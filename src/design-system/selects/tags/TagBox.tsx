/*
 * Draws the box in which tags are chosen. The caller's `select` holds the query, the list state
 * and the refs; this component turns the selected keys into badges and wires the input to that
 * state. Keys pressed in the input go through `useTagKeys`, which can mark a badge, remove it or
 * add an option. The popover exists while the state is open and hangs on the box, not on the
 * input.
 */
import clsx from "clsx";
import { type MouseEvent, useRef } from "react";
import { mergeRefs } from "react-aria/mergeRefs";
import { useTranslation } from "react-i18next";
import { Badge } from "../../badges/Badge.tsx";
import { FieldError } from "../../fields/FieldError.tsx";
import { InputContainer } from "../../fields/InputContainer.tsx";
import { InputValue } from "../../fields/InputValue.tsx";
import { UNFINISHED, useUnfinishedDrop } from "../../fields/unfinishedFields.ts";
import { VirtualizedListBox } from "../../lists/VirtualizedListBox.tsx";
import { SelectPopover } from "../../popovers/SelectPopover.tsx";
import { readLabel } from "../SelectItem.ts";
import popup from "../select.module.css";
import type { TagOption, TagSelectProps } from "./TagSelectProps.ts";
import styles from "./tagSelect.module.css";
import { useTagKeys } from "./useTagKeys.ts";
import type { useTagSelect } from "./useTagSelect.ts";

export type TagBoxProps<Option extends TagOption> = TagSelectProps<Option> & {
  /**
   * Made by the caller, so that a field around the box can read the same error and open state.
   */
  select: ReturnType<typeof useTagSelect<Option>>;
  isCell?: boolean;
};

/** The chosen tags, the input that finds more, and the list of what it finds. */
export function TagBox<Option extends TagOption>({ select, isCell, ...props }: TagBoxProps<Option>) {
  const { options, selectedItems, placeholder, disabled: isDisabled = false, popoverWidth } = props;
  const { state, inputRef } = select;
  const { t } = useTranslation();
  const box = useRef<HTMLDivElement>(null);
  // Emptying the query also ends `isUnfinished`, which needs a text.
  useUnfinishedDrop(box, () => select.setQuery(""));
  // The tags stand in the order of `selectedItems`, not of the options. A key without an option
  // yields an empty array and so no tag: keys 3 and 9 with an option for 3 alone give one badge.
  const tags = selectedItems.flatMap((key) => options.find(({ value }) => value === key) ?? []);
  // Gets the keys of the drawn tags instead of `selectedItems`, so the arrow keys can't mark a key
  // that has no badge.
  const { marked, onKeyDown } = useTagKeys(
    tags.map(({ value }) => value),
    select,
  );

  // The browser moves the focus on mouse down, and leaving the input would count as a blur of the
  // field. Preventing the default keeps the focus where it is, while the click of a button still
  // follows. A press on the input itself is let through, as it has to place the cursor; a press
  // beside the buttons sends the focus to the input.
  function keepFocus(event: MouseEvent) {
    if (event.target === inputRef.current) return;
    event.preventDefault();
    const isButton = event.target instanceof Element && event.target.closest("button");
    if (!isButton) inputRef.current?.focus();
  }

  // Clicks stop at this container, so a click handler on an ancestor, such as a table row, doesn't
  // run when a tag is removed or the input is clicked.
  return (
    <InputContainer
      {...(select.isUnfinished && UNFINISHED)}
      ref={box}
      $readMode={isDisabled}
      $invalid={select.isInvalid}
      className={clsx(styles.box, isCell && styles.cell)}
      onMouseDown={keepFocus}
      onClick={(event) => event.stopPropagation()}
    >
      <span {...select.valueProps} className={styles.tags}>
        {tags.map((tag) => (
          <span key={tag.value} className={clsx(styles.tag, tag.value === marked && styles.marked)}>
            <Badge
              size={isCell ? "small" : "medium"}
              preset={tag.color ?? "neutral"}
              label={readLabel(t, tag)}
              onRemove={isDisabled ? undefined : () => select.remove(tag.value)}
            />
          </span>
        ))}
      </span>
      <InputValue
        {...select.inputProps}
        ref={mergeRefs(inputRef, props.inputRef)}
        className={styles.input}
        placeholder={tags.length === 0 ? placeholder : undefined}
        onKeyDown={onKeyDown}
        onClick={() => state.open(null, "manual")}
      />
      {state.isOpen && (
        <SelectPopover
          isNonModal
          state={state}
          triggerRef={box}
          popoverRef={select.popoverRef}
          placement="bottom start"
          width={popoverWidth}
        >
          <div className={clsx(popup.popup, popoverWidth === undefined && popup.likeTrigger)}>
            {select.errorMessage && <FieldError className={styles.error}>{select.errorMessage}</FieldError>}
            <VirtualizedListBox
              {...select.listBoxProps}
              // The toolkit would begin on a chosen option, which Enter then takes out.
              autoFocus={state.focusStrategy ?? false}
              state={state}
              listBoxRef={select.listBoxRef}
              hasDescription={props.hasDescription}
              noResultsMessage={props.noResultsMessage ?? t("NoResults")}
            />
          </div>
        </SelectPopover>
      )}
    </InputContainer>
  );
}
