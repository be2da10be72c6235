/*
 * Stores the forms of a customer who has only just been given an id, and hands back a function
 * that adds the resulting references to the record. It goes through the definitions one after
 * another: read the value, get the template, build the filled form, save it, keep the reference.
 * There is no earlier record to compare with, so a form counts as soon as it has a status. The
 * customer must exist by then, because the id is part of the place where a response is saved.
 */
import { ATTRIBUTE_FIELD_TYPE } from "../../../../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../../../../contracts/records/CustomAttributeDefinition.ts";
import type { Customer } from "../../../../../contracts/records/Customer.ts";
import type { SmartFormAttributeValue } from "../../../../../contracts/records/SmartForm.ts";
import { describeAttributeValue, readAttributeEntry } from "../../../records/attributeValues.ts";
import type { CustomerChanges } from "../../../records/customerChanges.ts";
import { readSmartFormValue } from "../../../records/forms/readSmartFormValue.ts";
import { callGetFormTemplate } from "../../../records/forms/smartFormCalls.ts";
import { readTemplateVersion } from "../../../records/forms/smartFormTemplates.ts";
import { saveSmartFormResponse } from "../../../records/forms/useSaveSmartFormResponse.ts";
import { toFilledSmartForm, toResponseReference } from "./filledSmartForms.ts";

interface WaitingForms {
  businessId: string;
  memberId: string | undefined;
  /** Just made, with forms that were filled in before there was an id to store them under. */
  customer: Customer;
  attributes: readonly CustomAttributeDefinition[];
}

/** Answers what adds the responses to the customer's record, in which others may have changed these fields since. */
export async function storeWaitingForms(waiting: WaitingForms): Promise<CustomerChanges | undefined> {
  const { businessId, memberId, customer, attributes } = waiting;
  const responses: [CustomAttributeDefinition, Partial<SmartFormAttributeValue>][] = [];
  for (const attribute of attributes) {
    // The template comes from the definition alone; one named in the value is not looked at here.
    const { attributeId, fieldType, smartFormTemplate: reference } = attribute;
    const value = readForm(customer, attributeId);
    const templateId = reference?.templateId;
    // Checked before the template is requested, so fields of other types and forms without a
    // status cost no call.
    if (fieldType !== ATTRIBUTE_FIELD_TYPE.SMART_FORM || !templateId || !value.status) continue;
    const version = readTemplateVersion(reference);
    const template = { ...reference, ...(await callGetFormTemplate({ businessId, templateId, version })) };
    const filled = toFilledSmartForm(template, value.annotations ?? [], memberId);
    if (!filled) continue;
    const place = { businessId, customerId: customer.customerId, attributeId };
    responses.push([attribute, toResponseReference(await saveSmartFormResponse(place, filled))]);
  }
  // Undefined tells the caller that the record needs no update.
  if (responses.length === 0) return undefined;
  // Other attributes are copied over as they stand, and within a form the keys of the response
  // replace those of the same name.
  return (stored) => {
    const added = responses.map(([attribute, response]) => [
      attribute.attributeId,
      describeAttributeValue(attribute, { ...readForm(stored, attribute.attributeId), ...response }),
    ]);
    return { customAttributes: { ...stored.customAttributes, ...Object.fromEntries(added) } };
  };
}

const readForm = ({ customAttributes }: Customer, attributeId: string): SmartFormAttributeValue =>
  readSmartFormValue(readAttributeEntry(customAttributes?.[attributeId]).value);
