/*
 * Holds the schemas, field labels and starting values of the expense forms. Both schemas ask for
 * the same facts and differ in the last one: a plain expense needs a positive date, a recurring
 * one a filled rule.
 */
import * as z from "zod/mini";
import type { Expense } from "../../../../contracts/records/Expense.ts";
import { filled } from "../../../design-system/forms/textRules.ts";
import { LARGEST_AMOUNT } from "../../../design-system/numbers/numberTexts.ts";

/** The rule is asked for only while an expense is new. */
export type ExpenseFormValues = Expense & { rrule?: string };

const EMPTY = { error: "FieldCannotBeEmpty" };
const positive = z.number(EMPTY).check(z.positive({ error: "FieldInvalidValue" }));
/**
 * A check gives back a new schema, so the upper limit holds for the amount alone and the date
 * built from the same base stays without one.
 */
const amount = positive.check(z.maximum(LARGEST_AMOUNT, { error: "AmountTooLarge" }));

const FACTS = { businessId: filled, categoryId: filled, amount, description: filled };

/**
 * A loose object keeps the keys it doesn't list, so notes and receiptUrls are still there after
 * parsing.
 */
export const expenseFormSchema = z.looseObject({ ...FACTS, date: positive });

export const recurringExpenseFormSchema = z.looseObject({ ...FACTS, rrule: filled });

export const FIELD_NAMES = {
  description: "Description",
  amount: "Amount",
  categoryId: "Category",
  date: "Date",
  rrule: "Recurring",
} as const;

/** Without an amount, which the schema then asks for. */
export const createExpenseFormDefaults = (
  known: Pick<Expense, "businessId" | "branchId" | "currency" | "date">,
) =>
  ({
    ...known,
    expenseId: "create",
    categoryId: "",
    description: "",
    notes: "",
    receiptUrls: [] as string[],
    rrule: "none",
  }) as ExpenseFormValues;
