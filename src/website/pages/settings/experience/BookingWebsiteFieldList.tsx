/*
 * Lists the fields of the website's booking form so that they can be reordered and hidden, shown
 * or made required. The rows are worked out on each render from the form's value, the system
 * fields and the usable attributes. A drop or a new visibility writes the whole list back to the
 * form, including rows that had been added for display.
 */
import { arrayMove, verticalListSortingStrategy } from "@dnd-kit/sortable";
import { useTranslation } from "react-i18next";
import type { BookingWebsiteFormField } from "../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import type { CustomAttributeDefinition } from "../../../../../contracts/records/CustomAttributeDefinition.ts";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { SortArea } from "../../../../design-system/lists/SortArea.tsx";
import {
  changeVisibility,
  completeRows,
  isUsable,
  keyOf,
  SYSTEM_FIELDS,
} from "../../../records/fieldRows.ts";
import { BookingWebsiteFieldRow } from "./BookingWebsiteFieldRow.tsx";

/** So that a finger can scroll over the list. */
const DRAG_START = { mouseDistance: 8, touchDelay: 200 };

export interface BookingWebsiteFieldListProps {
  /**
   * Decides which list of the form is edited. System fields are added for "customer" alone.
   */
  kind: "customer" | "booking";
  attributes: readonly CustomAttributeDefinition[];
}

/** What the website's booking form asks, in the form around it. */
export function BookingWebsiteFieldList({ kind, attributes }: BookingWebsiteFieldListProps) {
  const { t } = useTranslation();
  const isCustomer = kind === "customer";
  const { value, onChange, isDisabled } = useField<Record<string, BookingWebsiteFormField[] | undefined>>(
    isCustomer ? "bf_customerFields" : "bf_bookingFields",
  );
  // What is added stays out of the form until somebody changes the list: nobody has edited anything yet.
  const rows = completeRows(value ?? [], isCustomer ? SYSTEM_FIELDS : [], attributes.filter(isUsable));

  // A system field takes its translated label, and a custom one the label of its attribute. If no
  // match is found, or the attribute's label is empty, the field's id is shown, so a row is not
  // left nameless.
  function readLabel({ fieldId, fieldType }: BookingWebsiteFormField): string {
    if (fieldType === "system") {
      return t(SYSTEM_FIELDS.find((field) => field.fieldId === fieldId)?.i18nLabel ?? fieldId);
    }
    return attributes.filter(isUsable).find(({ attributeId }) => attributeId === fieldId)?.label || fieldId;
  }

  // The ids given here and the `id` of each row both come from keyOf and must stay equal, or a
  // dragged row would not be matched to its place. Positions count from 0: moving 0 to 2 turns a,
  // b, c into b, c, a. The place shown to the user counts from 1.
  return (
    <SortArea
      ids={rows.map(keyOf)}
      sorting="move"
      startAfter={DRAG_START}
      strategy={verticalListSortingStrategy}
      onDrop={(from, to) => onChange(arrayMove(rows, from, to))}
    >
      <Stack $size="S_50">
        {rows.map((row, index) => (
          <BookingWebsiteFieldRow
            key={keyOf(row)}
            id={keyOf(row)}
            place={index + 1}
            field={row}
            attributeLabel={readLabel(row)}
            isDisabled={isDisabled}
            onVisibilityChange={(visibility) => onChange(changeVisibility(rows, row, visibility))}
          />
        ))}
      </Stack>
    </SortArea>
  );
}
