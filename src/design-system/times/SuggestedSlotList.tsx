/*
 * Lists suggested times and reports the chosen one as a plain range. It shows one of three things:
 * placeholders while loading, a text when there are no slots, or the list box. How a slot looks is
 * left to renderOption.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Item } from "react-stately/Item";
import { EmptyState } from "../display/EmptyState.tsx";
import { ListBox } from "../lists/ListBox.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";
import type { SuggestedSlot, TimeRange } from "./TimeRange.ts";
import styles from "./timeRange.module.css";

export type SuggestedSlotListProps = {
  slots: readonly SuggestedSlot[];
  isSlotLoading?: boolean | undefined;
  /** Without an answer, nobody may be told that the day is full. */
  isSlotFailed?: boolean | undefined;
  renderOption: (slot: SuggestedSlot) => ReactNode;
  onChange?: ((value: TimeRange) => void) | undefined;
};

const PLACES = ["1", "2", "3", "4", "5", "6"];

export function SuggestedSlotList(props: SuggestedSlotListProps) {
  const { slots, isSlotLoading, isSlotFailed, renderOption, onChange } = props;
  const { t } = useTranslation();
  // Loading is asked first, since the slots may still be empty then and would be announced as
  // none.
  if (isSlotLoading) {
    return (
      <div className={styles.slots}>
        {PLACES.map((place) => (
          <Skeleton key={place} size="medium" skeletonMinHeight={45} />
        ))}
      </div>
    );
  }
  // A failure matters only when there is nothing to show; slots that are present are listed even
  // if isSlotFailed is set.
  if (slots.length === 0) {
    const text = isSlotFailed ? "PartNotLoaded" : "NoSuggestedTimeSlots";
    return <EmptyState variant="listbox">{t(text)}</EmptyState>;
  }

  // The list box knows only keys, so the slot is looked up by its id. Its times alone are passed
  // on, and an id that is not in the list reports nothing.
  function choose(id: string) {
    const slot = slots.find((candidate) => candidate.id === id);
    if (slot) onChange?.({ startTime: slot.startTime, endTime: slot.endTime });
  }

  return (
    <ListBox
      aria-label={t("SuggestedTimes")}
      items={slots}
      selectionMode="single"
      onSelectionChange={(keys) => {
        // An emptied selection has no keys, so it reports nothing.
        for (const key of keys) choose(String(key));
      }}
    >
      {(slot) => <Item key={slot.id}>{renderOption(slot)}</Item>}
    </ListBox>
  );
}
