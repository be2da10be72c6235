/*
 * Shows what a customer holds for an attribute under the attribute's label and emoji. A smart form
 * goes to its own display, which needs the whole attribute, and every other type goes to the
 * general value view.
 */
import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import type { FilledAttribute } from "../../../../contracts/records/CustomerHistoryEntry.ts";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { CustomAttributeValueView } from "./CustomAttributeValueView.tsx";
import { SmartFormAttributeDisplay } from "./smartForm/SmartFormAttributeDisplay.tsx";

/** One of the business's own fields with what a customer holds for it. */
export function FilledAttributeValue({ attribute, value }: FilledAttribute) {
  const { fieldType, label, emoji } = attribute;
  // The clamp of 0 matters for long notes, which the value view would otherwise cut after three
  // rows.
  return (
    <LabelledValue variant="emphasis" label={label} emoji={emoji}>
      {fieldType === ATTRIBUTE_FIELD_TYPE.SMART_FORM ? (
        <SmartFormAttributeDisplay attribute={attribute} value={value} />
      ) : (
        <CustomAttributeValueView fieldType={fieldType} value={value} label={label} clampTextRow={0} />
      )}
    </LabelledValue>
  );
}
