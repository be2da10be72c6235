/*
 * Lists the business's active attributes as fields of the booking form, or as plain values when
 * the form is disabled. The definitions come from the booking's attribute configuration and the
 * values from customAttributes in the form, matched by attributeId.
 */
import { useFormState, useWatch } from "react-hook-form";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { listActiveAttributes, readAttributeEntry } from "../../../customers/records/attributeValues.ts";
import { CustomAttributeField } from "../../../customers/widgets/attributes/CustomAttributeField.tsx";
import { AttributeCell } from "../../../customers/widgets/columns/getAttributeColumn.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { useBookingAttributeConfig } from "../../records/useBookingAttributeConfig.ts";
import { useBookingForm } from "./useBookingForm.ts";

/** The fields that the business has added to its bookings. A form that is filled in here belongs to the booking alone. */
export function EventAttributesSection() {
  const { attributes, error, refetch } = useBookingAttributeConfig(useAppContext().business?.businessId);
  const { control } = useBookingForm();
  // Decides for the whole list at once: either each attribute can be edited or each is shown as a
  // stored value.
  const { disabled } = useFormState({ control, name: "customAttributes" });
  const fields = listActiveAttributes(attributes);
  // The error is passed on only when there is nothing to list. Once there are active fields, they
  // stay in use even if a reading has failed.
  if (fields.length === 0) return <ReadingFailure failure={error} onRetry={refetch} />;
  return fields.map((attribute) =>
    disabled ? (
      <StoredAttribute key={attribute.attributeId} attribute={attribute} />
    ) : (
      <CustomAttributeField key={attribute.attributeId} attribute={attribute} />
    ),
  );
}

/**
 * Stands in for the editable field in a disabled form. It is a component of its own so that
 * useWatch runs only for the read-only rows.
 */
function StoredAttribute({ attribute }: { attribute: CustomAttributeDefinition }) {
  const { attributeId, label, emoji } = attribute;
  const values = useWatch({ control: useBookingForm().control, name: "customAttributes" });
  // The form may hold no attributes yet, or none under this id; the reader then gets undefined.
  const { value } = readAttributeEntry(values?.[attributeId]);
  return (
    <LabelledValue variant="form" label={emoji ? `${emoji} ${label}` : label}>
      <AttributeCell value={value} attribute={attribute} label={label} />
    </LabelledValue>
  );
}
