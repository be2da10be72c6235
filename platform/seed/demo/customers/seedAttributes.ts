// The fields that the demo business has added to its customers: one of each kind, and one that it gave up.
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import type { CustomAttributes } from "../../../../contracts/records/CustomAttributeValue.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { SmartFormTemplate } from "../../../../contracts/records/SmartForm.ts";
import { storeFile } from "../../../assets.ts";
import type { RecordStore } from "../../../RecordStore.ts";
import { shelfOf } from "../../../shelfOf.ts";
import type { Random } from "../../createRandom.ts";
import { dayOf, timeOn } from "../../localTime.ts";
import { DEMO_BUSINESS_ID } from "../DEMO_BUSINESS.ts";
import { createFormPdf } from "./createFormPdf.ts";

/**
 * Has no address for its document yet; seedAttributes adds that once the file is stored. The field
 * positions have to match the lines of FORM_TEXT.
 */
const CONSENT: SmartFormTemplate = {
  businessId: DEMO_BUSINESS_ID,
  templateId: "consent",
  templateVersionId: "consent#v1",
  version: 1,
  formType: "smart-form",
  name: "Treatment consent",
  filename: "treatment-consent.pdf",
  mimeType: "application/pdf",
  status: "active",
  fieldDefinitions: [
    {
      fieldId: "name",
      label: "Full name",
      type: "text",
      pageNumber: 1,
      position: { x: 60, y: 190, width: 300, height: 30 },
      required: true,
    },
    {
      fieldId: "allergies",
      label: "Allergies",
      type: "text",
      pageNumber: 1,
      position: { x: 60, y: 272, width: 475, height: 60 },
    },
    {
      fieldId: "signature",
      label: "Signature",
      type: "signature",
      pageNumber: 1,
      position: { x: 60, y: 392, width: 220, height: 80 },
      required: true,
    },
  ],
};

/**
 * Empty lines make room for the fields, 20 points each. "Full name" has index 3 and sits at 720 -
 * 60 = 660 from the bottom, which is 182 from the top of an 842 point page; its field starts at
 * 190. Adding or removing a line moves the labels away from their fields.
 */
const FORM_TEXT = [
  "Please tell us about anything that may matter for your treatment today.",
  "We keep this form with your record and show it to nobody else.",
  "",
  "Full name",
  "",
  "",
  "",
  "Allergies, medicines, pregnancy",
  "",
  "",
  "",
  "",
  "",
  "Signature",
];

/**
 * Carries a copy of the template's main data, and templateVersionId is the key by which toStored
 * finds the stored template.
 */
export const CONSENT_ATTRIBUTE: CustomAttributeDefinition = {
  attributeId: "consent",
  label: "Treatment consent",
  fieldType: "smartForm",
  smartFormTemplate: {
    templateId: CONSENT.templateId,
    templateVersionId: CONSENT.templateVersionId,
    name: CONSENT.name,
    filename: CONSENT.filename,
    fieldDefinitions: CONSENT.fieldDefinitions,
  },
};

/**
 * The order here is also the order in which a customer's values are filled in.
 */
const ATTRIBUTES: CustomAttributeDefinition[] = [
  {
    attributeId: "hair-type",
    label: "Hair type",
    emoji: "💇",
    fieldType: "select",
    options: ["Fine", "Normal", "Thick", "Curly"],
  },
  {
    attributeId: "allergies",
    label: "Allergies",
    emoji: "⚠️",
    fieldType: "multiSelect",
    options: ["Ammonia", "Latex", "Nuts", "Fragrance"],
  },
  { attributeId: "patch-test", label: "Last patch test", fieldType: "date" },
  { attributeId: "photos", label: "May be photographed", emoji: "📷", fieldType: "boolean" },
  { attributeId: "pressure", label: "Massage pressure (1 to 5)", fieldType: "number" },
  { attributeId: "recommended-by", label: "Recommended by", fieldType: "text", showInTooltip: false },
  { attributeId: "instagram", label: "Instagram", fieldType: "url" },
  { attributeId: "house-rules", label: "House rules", fieldType: "signature" },
  CONSENT_ATTRIBUTE,
  { attributeId: "loyalty-card", label: "Old loyalty card", fieldType: "text", status: "inactive" },
];

/**
 * Stores the document first, then the template that points to it, then the attributes that point
 * to the template.
 */
export function seedAttributes(store: RecordStore, now: number): void {
  const s3Key = storeFile(store, {
    businessId: DEMO_BUSINESS_ID,
    name: "treatment-consent.pdf",
    content: createFormPdf("Treatment consent", FORM_TEXT),
    fileType: "application/pdf",
    filePurpose: "SmartFormTemplate",
    at: now,
  });
  // The key of the stored file serves as the url too.
  const template = { ...CONSENT, s3Key, url: s3Key };
  shelfOf(store, "formTemplates").put(DEMO_BUSINESS_ID, "consent#v1", template, now);
  // Needs the template on its shelf already, because toStored reads the address from there; run
  // earlier, the consent attribute would lack it.
  const customerAttributesConfig = ATTRIBUTES.map((attribute) => toStored(store, attribute));
  // The whole list is one record, kept under the business id, so this replaces it as a unit.
  shelfOf(store, "customerAttributes").put(DEMO_BUSINESS_ID, DEMO_BUSINESS_ID, { customerAttributesConfig });
}

/** In use unless it says otherwise, and with the address of its form's document. */
export function toStored(
  store: RecordStore,
  attribute: CustomAttributeDefinition,
): CustomAttributeDefinition {
  const reference = attribute.smartFormTemplate;
  // If no template is found, the spread below adds nothing and the attribute keeps what it had.
  // The default status comes before the attribute's own, so the old loyalty card stays inactive.
  const template = shelfOf(store, "formTemplates").get(DEMO_BUSINESS_ID, reference?.templateVersionId ?? "");
  return {
    status: "active",
    ...attribute,
    ...(template && { smartFormTemplate: { ...reference, s3Key: template.s3Key } }),
  };
}

/** Some records are from before values carried their type. */
export function fillAttributes(customer: Customer, random: Random, now: number): Customer {
  // A little under half of the customers are returned unchanged.
  if (!random.chance(0.55)) return customer;
  // One in ten of those filled, so about 5.5% of all customers.
  const isOld = !random.chance(0.9);
  // Keys are attribute ids, and the choices have to repeat the options in ATTRIBUTES. Undefined
  // means that nobody filled the field in. The signature, the consent form and the old loyalty
  // card get no value here.
  const values: Record<string, string | number | boolean | string[] | undefined> = {
    "hair-type": random.pick(["Fine", "Normal", "Thick", "Curly"]),
    allergies: random.chance(0.2) ? [random.pick(["Ammonia", "Latex", "Nuts", "Fragrance"])] : undefined,
    "patch-test": random.chance(0.4) ? timeOn(dayOf(now) - random.integer(5, 300)) : undefined,
    photos: random.chance(0.6),
    pressure: random.chance(0.4) ? random.integer(1, 5) : undefined,
    "recommended-by": random.chance(0.2) ? random.pick(["A friend", "Google", "Instagram"]) : undefined,
    instagram: random.chance(0.15) ? `https://instagram.com/${customer.customerId}` : undefined,
  };
  const customAttributes: CustomAttributes = {};
  for (const { attributeId, fieldType, label, emoji } of ATTRIBUTES) {
    const value = values[attributeId];
    // Tests for undefined and not for falsiness, so that a "no" to photographs is kept as false.
    if (value === undefined) continue;
    // Old records hold the bare value, such as "Curly", where newer ones hold it with type and
    // label. Lists are wrapped even in old records.
    customAttributes[attributeId] =
      isOld && !Array.isArray(value) ? value : { fieldType, label, ...(emoji && { emoji }), value };
  }
  // Values the customer already had win over the random ones.
  return { ...customer, customAttributes: { ...customAttributes, ...customer.customAttributes } };
}
