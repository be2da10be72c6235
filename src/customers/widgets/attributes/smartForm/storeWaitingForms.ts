import { ATTRIBUTE_FIELD_TYPE } from "../../../../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../../../../contracts/records/CustomAttributeDefinition.ts";
import type { CustomAttributes } from "../../../../../contracts/records/CustomAttributeValue.ts";
import type { Customer } from "../../../../../contracts/records/Customer.ts";
import { describeAttributeValue, readAttributeEntry } from "../../../records/attributeValues.ts";
import { callGetFormTemplate } from "../../../records/forms/smartFormCalls.ts";
import { readTemplateVersion } from "../../../records/forms/smartFormTemplates.ts";
import { saveSmartFormResponse } from "../../../records/forms/useSaveSmartFormResponse.ts";
import { toFilledSmartForm, toResponseReference } from "./filledSmartForms.ts";
import { readSmartFormValue } from "./readSmartFormValue.ts";

interface WaitingForms {
  businessId: string;
  memberId: string | undefined;
  /** Just made, with forms that were filled in before there was an id to store them under. */
  customer: Customer;
  attributes: readonly CustomAttributeDefinition[];
}

/** Answers the attributes that now know their responses. */
export async function storeWaitingForms(waiting: WaitingForms): Promise<CustomAttributes> {
  const { businessId, memberId, customer, attributes } = waiting;
  const stored: CustomAttributes = {};
  for (const attribute of attributes) {
    const { attributeId, fieldType, smartFormTemplate: reference } = attribute;
    const value = readSmartFormValue(readAttributeEntry(customer.customAttributes?.[attributeId]).value);
    const templateId = reference?.templateId;
    if (fieldType !== ATTRIBUTE_FIELD_TYPE.SMART_FORM || !templateId || !value.status) continue;
    const version = readTemplateVersion(reference);
    const template = { ...reference, ...(await callGetFormTemplate({ businessId, templateId, version })) };
    const filled = toFilledSmartForm(template, value.annotations ?? [], memberId);
    if (!filled) continue;
    const place = { businessId, customerId: customer.customerId, attributeId };
    const response = toResponseReference(await saveSmartFormResponse(place, filled));
    stored[attributeId] = describeAttributeValue(attribute, { ...value, ...response });
  }
  return stored;
}
