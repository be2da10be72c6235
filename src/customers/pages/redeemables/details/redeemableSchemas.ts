/*
 * Holds the validation rules for the credit and voucher forms and the text keys for their fields.
 * Both schemas build on the same held fields and run checkValidity over the whole record, since
 * the two dates have to be judged together. The objects are loose, so stored fields not named here
 * pass through instead of being stripped.
 */
import * as z from "zod/mini";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import { MISC_CREDIT_ID } from "../../../../../contracts/records/Redeemables.ts";
import { filled } from "../../../../design-system/forms/textRules.ts";

const EMPTY = { error: "FieldCannotBeEmpty" };
/**
 * Null is reported as empty; other wrong input, such as 1.5 for a count, is reported as invalid.
 */
const EMPTY_OR_INVALID = {
  error: ({ input }: { input?: unknown }) => (input === null ? EMPTY.error : "FieldInvalidValue"),
};

/**
 * Null and undefined pass. atLeast(1) therefore accepts a missing purchase date but refuses the 0
 * of a cleared picker.
 */
const atLeast = (least: number) => z.nullish(z.int().check(z.gte(least)));
/** A stored record may lack the count; an emptied field is not 0. */
const countFrom = (least: number) => z.optional(z.int(EMPTY_OR_INVALID).check(z.gte(least)));

const held = {
  businessId: filled,
  customerCreditId: z.optional(z.string()),
  hasExpiryDate: z.nullish(z.boolean()),
  validFrom: z.nullish(z.number()),
  expiredAt: z.nullish(z.number()),
};

/** The dates count only while they show. */
const checkValidity = z.superRefine<z.output<z.ZodMiniObject<typeof held>>>((values, context) => {
  if (!values.hasExpiryDate || values.customerCreditId === MISC_CREDIT_ID) return;
  const refuse = (field: string, message: string) =>
    context.addIssue({ code: "custom", path: [field], message });
  for (const field of ["validFrom", "expiredAt"] as const) {
    const date = values[field];
    if (typeof date !== "number") refuse(field, "FieldCannotBeEmpty");
    else if (date <= 0) refuse(field, "FieldInvalidValue");
  }
  const { validFrom, expiredAt } = values;
  // Equal dates are refused too: 1000 to 1000 fails, 1000 to 1001 passes. A missing or zero date
  // skips this comparison, having been reported above.
  if (validFrom && expiredAt && expiredAt <= validFrom) refuse("expiredAt", "ExpiryDateMustBeAfterValidFrom");
});

/** Money is in no catalogue, so a top-up has no id. */
const WITHOUT_ID: unknown[] = [CATALOGUE_TYPE.TOPUP, CATALOGUE_TYPE.TOPUP_CREDIT];

/**
 * An item may have 0 left, but its original count has to be at least 1.
 */
const item = z
  .looseObject({ count: countFrom(0), ori_count: countFrom(1), unit_p_amount: z.optional(z.number(EMPTY)) })
  .check(
    z.refine(({ id, type }) => Boolean(id) || WITHOUT_ID.includes(type), {
      path: ["id"],
      error: "FieldCannotBeEmpty",
    }),
  );

export const CUSTOMER_CREDIT_FORM_SCHEMA = z
  .looseObject({ ...held, items: z.optional(z.array(item)) })
  .check(checkValidity);

export const CUSTOMER_VOUCHER_FORM_SCHEMA = z
  .looseObject({ ...held, count: countFrom(0), ori_count: countFrom(0), purchasedAt: atLeast(1) })
  .check(checkValidity);

/** The text keys by which errors call the fields. */
export const FIELD_NAMES = {
  items: "Items",
  count: "CurrentCount",
  ori_count: "OriginalCount",
  purchasedAt: "PurchasedDate",
  validFrom: "ValidFrom",
  expiredAt: "ExpiryDate",
} as const;

export const ITEM_FIELD_NAMES = {
  id: "Item",
  count: "Quantity",
  ori_count: "TotalQuantity",
  unit_p_amount: "UnitPrice",
} as const;
