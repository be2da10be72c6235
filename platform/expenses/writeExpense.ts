/*
 * Creates and edits expenses and the templates by which they repeat, and checks the input before
 * it stores anything. A repeating expense and its template are linked by a shared `templateId`.
 * The template's `bookedUntil` marks how far its rule has been dealt with: only later occurrences
 * are still to be booked. Edits take the facts from the caller, but owner and ids from the stored
 * record.
 */
import { randomUUID } from "node:crypto";
import type { Expense, ExpenseFacts, RecurringExpenseTemplate } from "../../contracts/records/Expense.ts";
import type { PlatformTools } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { putExpense, type StoredTemplate, templatesOf } from "./expenseShelves.ts";
import { findStart } from "./occurrences.ts";

type Tools = Pick<PlatformTools, "store" | "now">;

/**
 * A rule of "none" makes a single expense without a template.
 */
export function createExpense({ store, now }: Tools, data: Expense, rrule = "none"): Expense {
  const { businessId, branchId = "" } = data;
  if (branchId) found(shelfOf(store, "branches").get(businessId, branchId));
  // The checked input is spread first, so that the new ids and the time of creation replace
  // whatever the caller sent in those fields.
  const expense: Expense = {
    ...checkExpense(data),
    expenseId: randomUUID(),
    businessBranchId: businessId + branchId,
    templateId: rrule === "none" ? undefined : randomUUID(),
    createdAt: now(),
  };
  const { templateId } = expense;
  // findStart throws for a rule that cannot be followed. As this happens before either record is
  // put, such a rule leaves nothing behind.
  if (templateId) {
    // The expense itself is the first of its series.
    const bookedUntil = Math.max(expense.date, findStart(rrule, timeZoneOf(store, businessId)));
    // The expense's own date, id and time of creation are left out, since each occurrence gets its
    // own.
    const template = { ...pickOwner(expense), ...pickFacts(expense), templateId, rrule, bookedUntil };
    templatesOf(store).put(businessId, templateId, template, now());
  }
  return putExpense(store, expense);
}

/**
 * The stored owner is spread after the input, so an edit cannot move an expense to another
 * business or branch. Its template, if it has one, stays untouched.
 */
export function editExpense(store: RecordStore, stored: Expense, data: Expense): Expense {
  const { expenseId, templateId, createdAt } = stored;
  return putExpense(store, { ...checkExpense(data), ...pickOwner(stored), expenseId, templateId, createdAt });
}

/** What was due has been booked by now, as it stood then. A new rule counts from this moment on. */
export function editTemplate(
  { store, now }: Tools,
  stored: StoredTemplate,
  data: Partial<RecurringExpenseTemplate>,
): StoredTemplate {
  const { businessId, templateId } = stored;
  // The partial input is checked as part of the whole, so a change of the amount alone passes
  // without repeating the description.
  const edited = checkFacts({ ...stored, ...data });
  const start = findStart(edited.rrule, timeZoneOf(store, businessId));
  // With an unchanged rule the mark stays where it was, so that a new amount or description
  // neither repeats an occurrence nor skips one.
  const bookedUntil = edited.rrule === stored.rrule ? stored.bookedUntil : Math.max(start, now());
  const template = { ...stored, ...pickFacts(edited), rrule: edited.rrule, bookedUntil };
  return templatesOf(store).put(businessId, templateId, template);
}

const pickOwner = ({ businessId, branchId, businessBranchId }: ExpenseFacts) => ({
  businessId,
  branchId,
  businessBranchId,
});

/**
 * Names its fields one by one, so that nothing else from the caller's input reaches a stored
 * template.
 */
function pickFacts(facts: ExpenseFacts) {
  const { categoryId, categoryName, categoryEmoji, description, amount, currency, notes } = facts;
  return { categoryId, categoryName, categoryEmoji, description, amount, currency, notes };
}

/**
 * The date is in whole Unix seconds; 0, negative numbers and fractions are refused.
 */
function checkExpense(expense: Expense): Expense {
  if (Number.isInteger(expense.date) && expense.date > 0) return checkFacts(expense);
  throw new Refusal(400, "An expense needs a date");
}

/**
 * Number.isFinite keeps out NaN and Infinity, and a missing amount as well. The same object is
 * returned, unchanged.
 */
function checkFacts<Facts extends ExpenseFacts>(facts: Facts): Facts {
  const { description, categoryId, amount } = facts;
  if (description && categoryId && Number.isFinite(amount) && amount > 0) return facts;
  throw new Refusal(400, "An expense needs a description, a category and an amount above 0");
}
