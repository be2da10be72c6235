/*
 * Turns the smart forms of a saved customer into stored responses and hands back a function that
 * writes their references into a record. For each definition in turn it reads the form's value,
 * passes over forms without a status or without a change, gets the template, builds the filled
 * form and saves it. The saving is done before the returned function runs, so that function only
 * merges and can be applied to whichever state of the record is current. A call that rejects ends
 * the whole run, and the references gathered until then are not handed back.
 */
import { ATTRIBUTE_FIELD_TYPE } from "../../../../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../../../../contracts/records/CustomAttributeDefinition.ts";
import type { Customer } from "../../../../../contracts/records/Customer.ts";
import type { SmartFormAttributeValue } from "../../../../../contracts/records/SmartForm.ts";
import { isSame } from "../../../../core/services/recordChanges.ts";
import { describeAttributeValue, readAttributeEntry } from "../../../records/attributeValues.ts";
import type { CustomerChanges } from "../../../records/customerChanges.ts";
import { readSmartFormValue } from "../../../records/forms/readSmartFormValue.ts";
import { callGetFormTemplate } from "../../../records/forms/smartFormCalls.ts";
import { readTemplateVersion } from "../../../records/forms/smartFormTemplates.ts";
import { saveSmartFormResponse } from "../../../records/forms/useSaveSmartFormResponse.ts";
import { toFilledSmartForm, toResponseReference } from "./filledSmartForms.ts";

interface SavedForms {
  businessId: string;
  memberId: string | undefined;
  /** As saved: a form may hold what somebody else has filled in meanwhile. */
  customer: Customer;
  /** Forms that are still as they were here are left out. */
  before: Pick<Customer, "customAttributes"> | undefined;
  attributes: readonly CustomAttributeDefinition[];
}

/**
 * Each response holds what the record holds. Answers what adds new ones to the customer's record, in which others may
 * have changed these fields since.
 */
export async function storeResponses(saved: SavedForms): Promise<CustomerChanges | undefined> {
  const { businessId, memberId, customer, before = {}, attributes } = saved;
  const responses: [CustomAttributeDefinition, Partial<SmartFormAttributeValue>][] = [];
  for (const attribute of attributes) {
    const { attributeId, fieldType, smartFormTemplate } = attribute;
    const value = readForm(customer, attributeId);
    // A template named by the value itself wins over the one in the definition, so a form keeps
    // its own document when the definition names another.
    const reference = value.template ?? smartFormTemplate;
    const templateId = reference?.templateId;
    if (fieldType !== ATTRIBUTE_FIELD_TYPE.SMART_FORM || !templateId || !value.status) continue;
    // Without an earlier record the comparison is with one that has no custom attributes.
    if (isSame(value, readForm(before, attributeId))) continue;
    const version = readTemplateVersion(reference);
    const template = { ...reference, ...(await callGetFormTemplate({ businessId, templateId, version })) };
    const filled = toFilledSmartForm(template, value.annotations ?? [], memberId);
    if (!filled) continue;
    const place = { businessId, customerId: customer.customerId, attributeId };
    const response = toResponseReference(await saveSmartFormResponse(place, filled));
    // If laying the response over the value changes nothing, the record already refers to it and
    // needs no update.
    if (!isSame({ ...value, ...response }, value)) responses.push([attribute, response]);
  }
  if (responses.length === 0) return undefined;
  return (stored) => {
    // The form is read again from the record being updated, and only the keys of the response are
    // laid over it, so changes to its other keys survive.
    const added = responses.map(([attribute, response]) => [
      attribute.attributeId,
      describeAttributeValue(attribute, { ...readForm(stored, attribute.attributeId), ...response }),
    ]);
    return { customAttributes: { ...stored.customAttributes, ...Object.fromEntries(added) } };
  };
}

const readForm = (
  { customAttributes }: Pick<Customer, "customAttributes">,
  attributeId: string,
): SmartFormAttributeValue => readSmartFormValue(readAttributeEntry(customAttributes?.[attributeId]).value);
