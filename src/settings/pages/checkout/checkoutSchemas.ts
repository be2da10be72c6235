// What the forms over the till's settings accept. Each names its own fields and lets the others pass.

import * as z from "zod/mini";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import { RECEIPT_DATE_FORMAT } from "../../../core/values/receiptValues.ts";
import { filledName } from "../../../design-system/forms/textRules.ts";

/**
 * The message key in `atMostTwenty` has the number in its name, so a new limit needs a new text as
 * well.
 */
const MAX_ENTRIES = 20;

/**
 * A value that is no number, such as undefined, gets the message for an empty field; 0 passes.
 */
const typedNumber = z.number({ error: "FieldCannotBeEmpty" });
/**
 * Both bounds are allowed: 0 and 100 pass, 100.5 fails.
 */
const percent = (error: string) => typedNumber.check(z.gte(0, { error }), z.lte(100, { error }));
const atMostTwenty = z.maxLength(MAX_ENTRIES, { error: "AtMost20Entries" });

/**
 * The percentage and the amount are both checked whatever `valueType` says, so the one that is not
 * chosen must be sound too.
 */
const additionalCharge = z.object({
  id: z.string(),
  name: filledName,
  valueType: z.enum(["percentage", "amount"]),
  percentage: percent("PercentageFrom0To100"),
  amount: typedNumber.check(z.nonnegative({ error: "AmountCannotBeNegative" })),
});

export const chargesSchema = z.looseObject({
  roundingSettings: z.optional(z.enum(["never", "always", "onlyWhenPayByCash"])),
  defaultTaxRate: percent("FieldFrom0To100"),
  additionalCharges: z.array(additionalCharge).check(atMostTwenty),
});

/**
 * Of the entries just their number is checked, so a method may be stored without a name.
 */
export const paymentMethodsSchema = z.looseObject({
  customPaymentMethods: z.array(z.looseObject({})).check(atMostTwenty),
});

export const displaySchema = z.looseObject({ tileDisplayMode: z.optional(z.enum(["text", "image"])) });

export const receiptSchema = z.looseObject({ receiptDateFormat: z.enum(RECEIPT_DATE_FORMAT) });

export const EMPTY_CHARGE = { name: "", valueType: "percentage", percentage: 0, amount: 0 } as const;

/**
 * `??` replaces null and undefined but keeps a stored 0 or "". A charge with an id alone gets an
 * empty name, the type percentage and two zeros.
 */
export const normalizeCharges = (settings: PosSettings): PosSettings => ({
  ...settings,
  additionalCharges: (settings.additionalCharges ?? []).map((charge) => ({
    ...charge,
    name: charge.name ?? EMPTY_CHARGE.name,
    valueType: charge.valueType ?? EMPTY_CHARGE.valueType,
    percentage: charge.percentage ?? EMPTY_CHARGE.percentage,
    amount: charge.amount ?? EMPTY_CHARGE.amount,
  })),
});
