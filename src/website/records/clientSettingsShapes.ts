// What the forms over the website's behaviour accept, by the screens that edit it. Each form puts the shapes that it
// needs into a loose object, so that all other fields pass.
import * as z from "zod/mini";
import type { BookingWebsiteClientSettings } from "../../../contracts/records/BookingWebsiteClientSettings.ts";
import type { JoinRules } from "../../core/services/recordChanges.ts";
import { joinRows } from "./fieldRows.ts";

/** What two people have edited in lists. */
export const CLIENT_SETTINGS_JOINS: JoinRules<BookingWebsiteClientSettings> = {
  bf_customerFields: joinRows,
  bf_bookingFields: joinRows,
  p_other_charges: { idOf: ({ id }) => id },
};

const text = z.optional(z.string());
/**
 * Like the texts, a flag may be absent or undefined, but null is refused.
 */
const flag = z.optional(z.boolean());

/** An emptied number is stored as 0. */
const emptyAsZero = <Rule extends z.ZodMiniType<number, number>>(rule: Rule) =>
  z.optional(
    z.pipe(
      z.nullable(rule),
      z.transform((value) => value ?? 0),
    ),
  );

/**
 * Both bounds are included: 0 and 100 pass, 100.5 fails, and either side gives the same message.
 */
const percentage = z
  .number()
  .check(z.gte(0, { error: "PercentageFrom0To100" }), z.lte(100, { error: "PercentageFrom0To100" }));
/**
 * 0 passes and -0.01 fails; there is no upper limit.
 */
const amount = z.number().check(z.nonnegative({ error: "AmountCannotBeNegative" }));

/**
 * The colons belong here, because URL.protocol includes one. It is also lower case, so
 * "JavaScript:" is matched too.
 */
const SCRIPTS = ["javascript:", "data:", "vbscript:"];

/** Customers press the links that people type here. */
export const runsScript = (address: string): boolean =>
  URL.canParse(address) && SCRIPTS.includes(new URL(address).protocol);

/**
 * The empty string passes so that a link can be cleared. Anything else needs a scheme, since a
 * bare host name does not parse without a base; schemes outside the list, such as mailto:, pass.
 */
const isLink = (address: string) => address === "" || (URL.canParse(address) && !runsScript(address));

/**
 * The error is reported for the field itself, both for text that does not parse and for a listed
 * scheme.
 */
const link = z.optional(z.string().check(z.refine(isLink, { error: "Invalid URL" })));

export const SOCIAL_LINK_SHAPE = {
  ext_instagram: link,
  ext_wechat: link,
  ext_facebook: link,
  ext_youtube: link,
  ext_red: link,
  ext_whatsapp: link,
  ext_tiktok: link,
  ext_threads: link,
};

/**
 * The texts here have no check of length or format, so an empty one passes as well.
 */
export const BOOKING_SHAPE = {
  disable_self_booking: flag,
  show_catalogue: flag,
  multi_service: flag,
  bs_branch: flag,
  bs_service: flag,
  bs_member: flag,
  bs_hideAnyMember: flag,
  bf_cPhone: flag,
  bf_cName: flag,
  bf_cEmail: flag,
  cancel_duration: text,
  default_countryCode: text,
  msg_promotion: text,
  msg_confirmed: text,
};

/**
 * The caller names the field types that its list allows. A row without a visibility fails, while
 * one without an emoji passes.
 */
const formField = (fieldTypes: string[]) =>
  z.looseObject({
    fieldId: z.string(),
    fieldType: z.enum(fieldTypes),
    visibility: z.enum(["hide", "show", "required"]),
    emoji: text,
  });

/**
 * System rows such as the phone belong to the customer list; among the booking fields a "system"
 * row fails the form.
 */
export const FIELD_LIST_SHAPE = {
  bf_customerFields: z.optional(z.array(formField(["system", "custom"]))),
  bf_bookingFields: z.optional(z.array(formField(["custom"]))),
  bf_cCustomFieldsDesc: text,
  bf_bCustomFieldsDesc: text,
};

/**
 * Both numbers are checked whatever valueType says: a charge of type "amount" with a percentage of
 * 120 is still refused.
 */
const charge = z.looseObject({
  id: text,
  name: text,
  valueType: z.optional(z.enum(["percentage", "amount"])),
  amount: emptyAsZero(amount),
  percentage: emptyAsZero(percentage),
});

/**
 * A cleared p_tax_perc arrives as null and leaves as 0, while an absent one stays absent. Twenty
 * other charges pass and a twenty-first fails the whole list.
 */
export const PAYMENT_SHAPE = {
  p_cash: flag,
  p_online_deposit: flag,
  p_online_full: flag,
  p_upfront_disc: emptyAsZero(percentage),
  p_tax_perc: emptyAsZero(percentage),
  p_online_deposit_perc: emptyAsZero(percentage),
  p_online_deposit_amt: emptyAsZero(amount),
  p_online_deposit_value_type: z.optional(z.enum(["percentage", "fixed"])),
  p_other_charges: z.optional(z.array(charge).check(z.maxLength(20, { error: "MaxAdditionalCharges" }))),
  // Without one the document lacks the field.
  p_online_channel: z.pipe(
    z.nullish(z.enum(["billplz", "custom"])),
    z.transform((channel) => channel ?? undefined),
  ),
  p_custom_paym_instr: text,
  p_custom_paym_instr_attachment: text,
  byoApiKey: text,
  recipientEmail: text,
};
