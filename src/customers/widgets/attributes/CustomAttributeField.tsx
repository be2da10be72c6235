import { type FieldValues, get, useController } from "react-hook-form";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import type { CustomAttributes } from "../../../../contracts/records/CustomAttributeValue.ts";
import { isSame } from "../../../core/services/recordChanges.ts";
import { translateFieldError } from "../../../core/values/translateFieldError.ts";
import { getErrorMessages } from "../../../design-system/display/formHelpers/getErrorMessages.ts";
import { describeAttributeValue, readAttributeEntry } from "../../records/attributeValues.ts";
import { AttributeInput } from "./AttributeInput.tsx";

export interface CustomAttributeFieldProps {
  attribute: CustomAttributeDefinition;
  /** Where the form around keeps the attributes. */
  fieldPrefix?: string;
  /** A filled document is stored with the customer whom it is about. */
  customerId?: string | undefined;
}

/**
 * The input of one of the business's own fields, inside any form. What older records hold without a type, or with
 * another one, is read as it is and gets the attribute's type as soon as somebody changes it.
 */
export function CustomAttributeField(props: CustomAttributeFieldProps) {
  const { attribute, fieldPrefix = "customAttributes", customerId } = props;
  const name = `${fieldPrefix}.${attribute.attributeId}`;
  const { field, fieldState, formState } = useController<FieldValues>({ name });

  function enter(value: unknown) {
    const stored: CustomAttributes[string] | undefined = get(formState.defaultValues, name);
    // What is typed and deleted again is no edit.
    const isBack = isSame(readAttributeEntry(stored).value, value);
    field.onChange(isBack ? stored : describeAttributeValue(attribute, value));
  }
  return (
    <AttributeInput
      attribute={attribute}
      customerId={customerId}
      value={readAttributeEntry(field.value).value}
      onChange={enter}
      onBlur={field.onBlur}
      errorMessage={translateFieldError(attribute.label, getErrorMessages(fieldState.error))}
    />
  );
}
