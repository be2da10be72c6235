import * as z from "zod/mini";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { isEmailAddress } from "../../../../rules/isEmailAddress.ts";
import { joinNotes } from "../../../core/services/joinNotes.ts";
import type { JoinRules } from "../../../core/services/recordChanges.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { filled } from "../../../design-system/forms/textRules.ts";
import { phoneRule } from "../../../design-system/phone/phoneRule.ts";
import { ATTRIBUTE_JOINS } from "../../records/forms/smartFormJoins.ts";

/** What people type about a customer. */
export type CustomerFormValues = Pick<
  Customer,
  | ("customerId" | "customerName" | "reference" | "gender" | "customerPhoneNo")
  | ("customerEmail" | "birthday" | "tagsFull" | "note" | "addresses" | "customAttributes")
>;

const emailRule = z.string().check(
  z.trim(),
  z.refine((text) => text === "" || isEmailAddress(text), { error: "InvalidEmail" }),
);

const OLDEST_AGE = 130 * 365.25 * 86_400;

const birthdayRule = z.number().check(
  z.refine((birthday) => birthday <= nowInSeconds() && birthday > nowInSeconds() - OLDEST_AGE, {
    error: "BirthdayImpossible",
  }),
);

/** The messages are text keys. */
export const customerFormSchema = z.looseObject({
  customerId: filled,
  customerName: filled,
  customerPhoneNo: z.nullish(phoneRule),
  customerEmail: z.nullish(emailRule),
  birthday: z.nullish(birthdayRule),
});

/** What an older record holds against these rules may stay as long as nobody edits it. */
export const createEditSchema = ({ customerName, customerEmail, birthday }: CustomerFormValues) =>
  z.extend(customerFormSchema, {
    customerName: z.union([filled, z.literal(customerName)]),
    customerEmail: z.union([z.nullish(emailRule), z.literal(customerEmail)]),
    birthday: z.union([z.nullish(birthdayRule), z.literal(birthday)]),
  });

export const CUSTOMER_FORM_DEFAULTS: CustomerFormValues = {
  customerId: "create",
  customerName: "",
  gender: "preferNotToSay",
  // Ids of attributes may be numbers, which a missing record would take for places in a list.
  customAttributes: {},
};

/** The part of a record that a form edits. It names optional fields, too, which would show empty otherwise. */
export const toCustomerFormValues = (customer: Customer): CustomerFormValues =>
  ({
    customerId: customer.customerId,
    customerName: customer.customerName ?? "",
    reference: customer.reference,
    gender: customer.gender ?? CUSTOMER_FORM_DEFAULTS.gender,
    customerPhoneNo: customer.customerPhoneNo,
    customerEmail: customer.customerEmail,
    birthday: customer.birthday,
    tagsFull: customer.tagsFull,
    note: customer.note,
    addresses: customer.addresses,
    customAttributes: customer.customAttributes ?? {},
  }) satisfies Record<keyof CustomerFormValues, unknown>;

/** What two people have edited in one customer. */
export const CUSTOMER_JOINS: JoinRules<CustomerFormValues> = {
  tagsFull: { idOf: ({ tagId }) => tagId },
  addresses: { idOf: ({ id }) => id },
  note: joinNotes,
  customAttributes: { fields: ATTRIBUTE_JOINS },
};

/** Records carry the ids of their tags twice. */
export const withTagIds = <Fields extends Partial<Customer>>(fields: Fields): Fields =>
  fields.tagsFull ? { ...fields, tags: fields.tagsFull.flatMap(({ tagId }) => tagId || []) } : fields;
