/*
 * Draws one field of the booking form with a drag handle, its emoji and label, and a select for
 * its visibility. It keeps no state of its own: a choice goes up through the callback, and the new
 * value comes back in `field`.
 */
import clsx from "clsx";
import type { BookingWebsiteFormField } from "../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { SortHandle } from "../../../../design-system/lists/SortHandle.tsx";
import { useSortEntry } from "../../../../design-system/lists/useSortEntry.ts";
import { Select } from "../../../../design-system/selects/Select.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import styles from "./experience.module.css";

/**
 * Taken from the record's type, so an option below that the record does not know fails the type
 * check.
 */
type Visibility = BookingWebsiteFormField["visibility"];

const VISIBILITIES: { value: Visibility; i18nLabel: string }[] = [
  { value: "hide", i18nLabel: "Hide" },
  { value: "show", i18nLabel: "Show" },
  { value: "required", i18nLabel: "Required" },
];

export interface BookingWebsiteFieldRowProps {
  /** Of its entry in the `SortArea` around it, counted from 1. */
  id: string;
  place: number;
  field: BookingWebsiteFormField;
  attributeLabel: string;
  isDisabled: boolean;
  onVisibilityChange: (visibility: Visibility) => void;
}

export function BookingWebsiteFieldRow(props: BookingWebsiteFieldRowProps) {
  const { id, place, field, attributeLabel, isDisabled, onVisibilityChange } = props;
  // Disabling is passed to the sort entry here and to the select below, so order and visibility
  // are locked together.
  const { isDragging, boxProps, handleProps } = useSortEntry(id, isDisabled);
  // The class list follows boxProps and so replaces any class given there. A field set to "hide"
  // merely gets another class and stays in the list, where it can be shown again. The select has
  // no visible label, so it is named after the field.
  return (
    <div
      {...boxProps}
      className={clsx(styles.row, isDragging && styles.dragged, field.visibility === "hide" && styles.hidden)}
    >
      <SortHandle {...handleProps} place={place} iconName="drag2" />
      <Text className={styles.label}>
        {field.emoji} {attributeLabel}
      </Text>
      <Select
        variant="small"
        fullWidth={false}
        style={{ marginTop: 0 }}
        aria-label={attributeLabel}
        items={VISIBILITIES}
        selectedKey={field.visibility}
        onSelectionChange={onVisibilityChange}
        isDisabled={isDisabled}
      />
    </div>
  );
}
