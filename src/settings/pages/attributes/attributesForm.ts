// The list of attributes as its form holds it, and as it is stored.
import * as z from "zod/mini";
import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import type { SmartFormFieldDefinition, SmartFormTemplate } from "../../../../contracts/records/SmartForm.ts";
import { holdsChanges, type JoinRules, joinAsOneValue } from "../../../core/services/recordChanges.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import type { AttributeList } from "../../../customers/records/useAttributeConfig.ts";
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
  /** What `fieldDefinitions` held before they were edited. The next save edits the stored template likewise. */
  formerFields?: SmartFormFieldDefinition[];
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

export const ATTRIBUTE_JOINS: JoinRules<AttributeList> = {
  attributes: {
    idOf: ({ attributeId }) => attributeId,
    fields: {
      // A choice that reads "ALL" is one like the others.
      options: { idOf: (option) => option },
      // Its fields have been joined in the template itself.
      smartFormTemplate: joinAsOneValue,
    },
  },
};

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
      // Saving the list does not bring back what is switched off in it.
      ...(isUntouched ? former : { status: "active", ...stored }),
      attributeId: attribute.attributeId || createRandomId(),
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
