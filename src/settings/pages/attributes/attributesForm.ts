// The list of attributes as its form holds it, and as it is stored.
import * as z from "zod/mini";
import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import type { SmartFormTemplate } from "../../../../contracts/records/SmartForm.ts";
import { holdsChanges } from "../../../core/services/recordChanges.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { filled } from "../../../design-system/forms/textRules.ts";

export interface AttributesValues {
  attributes: EditedAttribute[];
}

export interface EditedAttribute extends Omit<CustomAttributeDefinition, "smartFormTemplate"> {
  /** What stands in the open input for a further choice. The save takes it as one. */
  newOption?: string;
  smartFormTemplate?: EditedTemplate;
}

export interface EditedTemplate extends Partial<SmartFormTemplate> {
  /** Chosen on this device; it goes up with the next save. */
  pendingFile?: File;
  /** The next save gives the stored template these `fieldDefinitions`. */
  hasEditedFields?: boolean;
}

export type AttributeType = "customer" | "booking";

export interface AttributeCheckbox {
  name: "required" | "hideWhenEmpty" | "showInTooltip" | "showInSummary";
  i18nLabel: string;
  /** What a new attribute gets, and what shows for one without the flag. */
  defaultValue?: boolean;
  i18nHelpText?: string;
}

/** For rows and for their choices. */
export const DRAG_START = { mouseDistance: 8, touchDelay: 200 };

export const attributesSchema = z.object({
  attributes: z.array(
    z.looseObject({
      label: filled,
      fieldType: z.enum(Object.values(ATTRIBUTE_FIELD_TYPE), { error: "AttributeOfUnknownType" }),
    }),
  ),
});

export function createAttribute(
  attributeType: AttributeType,
  fieldType: ATTRIBUTE_FIELD_TYPE,
  checkboxes: readonly AttributeCheckbox[],
): EditedAttribute {
  const flags = checkboxes.flatMap(({ name, defaultValue }) =>
    defaultValue === undefined ? [] : [[name, defaultValue]],
  );
  return {
    attributeId: `${attributeType === "customer" ? "cattr" : "battr"}_${createRandomId().slice(0, 6)}`,
    label: `New ${fieldType} field`,
    fieldType,
    required: false,
    ...Object.fromEntries(flags),
  };
}

/** Their templates have been uploaded. `before` is the list that was edited. */
export function toStoredAttributes(
  attributes: readonly EditedAttribute[],
  before: readonly CustomAttributeDefinition[],
  checkboxes: readonly AttributeCheckbox[],
): CustomAttributeDefinition[] {
  return attributes.map((attribute) => {
    const stored = toStoredFields(attribute, checkboxes);
    const former = before.find(({ attributeId }) => attributeId === attribute.attributeId);
    const isUntouched = former !== undefined && holdsChanges(former, stored);
    return {
      attributeId: attribute.attributeId || createRandomId(),
      // Saving the list does not bring back what is switched off in it.
      status: isUntouched ? former.status : "active",
      ...stored,
    };
  });
}

/** What is missing stays undefined, and so is not sent. */
function toStoredFields(attribute: EditedAttribute, checkboxes: readonly AttributeCheckbox[]) {
  const { label, fieldType, options, newOption = "", emoji, smartFormTemplate } = attribute;
  return {
    label,
    fieldType,
    ...Object.fromEntries(checkboxes.map(({ name }) => [name, attribute[name]])),
    options: newOption.trim() ? [...(options ?? []), newOption.trim()] : options,
    emoji,
    smartFormTemplate,
  };
}
