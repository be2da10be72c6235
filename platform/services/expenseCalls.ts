import { ARCHIVE_EXPENSE } from "../../contracts/expenses.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { RecurringExpenseTemplate } from "../../contracts/records/Expense.ts";
import type { BranchScope, ExpenseCalls } from "../../contracts/services/ExpenseCalls.ts";
import { isAdmin } from "../../rules/administrators.ts";
import type { Caller } from "../Caller.ts";
import type { PlatformTools, ServiceHandlers } from "../defineService.ts";
import {
  archivedExpensesOf,
  expenseSettingsOf,
  expensesOf,
  type StoredTemplate,
  templatesOf,
} from "../expenses/expenseShelves.ts";
import { bookDueExpenses } from "../expenses/occurrences.ts";
import { readReceipts } from "../expenses/readReceipts.ts";
import { renewCategories } from "../expenses/renewCategories.ts";
import { summariseMonths } from "../expenses/summariseMonths.ts";
import { createExpense, editExpense, editTemplate } from "../expenses/writeExpense.ts";
import { Refusal } from "../Refusal.ts";
import { answerList } from "./answerList.ts";
import { requireInBranch } from "./branchRights.ts";
import { found } from "./found.ts";
import { requireLevel, requireMember } from "./rights.ts";

const { VIEW, EDIT, DELETE } = PERMISSION_LEVEL;
const LIST = { newestFirst: true, searchIn: ["description", "notes", "categoryName"] };
const PAGE_SIZE = 100;

type Call<Params = unknown> = PlatformTools & { caller: Caller; params: { businessId: string } & Params };

export const expenseCalls: ServiceHandlers<ExpenseCalls> = {
  "/b/{businessId}/expenses": {
    post(call) {
      const { params, body, store } = call;
      const branchId = body.branchId || readBranch(call);
      requireRight(call, VIEW, branchId);
      bookDueExpenses(store, params.businessId, call.now());
      const pagination = { pageSize: PAGE_SIZE, ...body.pagination };
      return answerList(expensesOf(store), params.businessId, { ...body, branchId, pagination }, LIST);
    },
  },
  "/b/{businessId}/expenses/{expenseId}": {
    get(call) {
      const expense = findExpense(call, VIEW);
      const template = templatesOf(call.store).get(expense.businessId, expense.templateId ?? "");
      return { expense, recurringTemplate: template && describeTemplate(template) };
    },
    put(call) {
      const { params, body, caller, store } = call;
      const { data, options } = body;
      requireMember(caller, params.businessId);
      if (options?.operation === "EDIT")
        return { expense: editExpense(store, findExpense(call, EDIT), data) };
      if (options?.operation !== "CREATE") throw new Refusal(400, "No such operation");
      requireRight(call, EDIT, data.branchId);
      const expense = { ...data, businessId: params.businessId };
      return {
        expense: store.together(() => createExpense(call, expense, options.recurringTemplate?.rrule)),
      };
    },
    post(call) {
      const { store } = call;
      const expense = findExpense(call, DELETE);
      if (call.body.actionId !== ARCHIVE_EXPENSE) throw new Refusal(400, "No such action");
      store.together(() => {
        archivedExpensesOf(store).put(expense.businessId, expense.expenseId, expense, expense.date);
        expensesOf(store).remove(expense.businessId, expense.expenseId);
      });
    },
  },
  "/b/{businessId}/expenses/settings": {
    post: (call) => findSettings(call, VIEW),
    put(call) {
      const { body, params, store } = call;
      const { businessBranchId, businessId: _named, ...fields } = body;
      const settings = { ...findSettings(call, EDIT), ...fields };
      return store.together(() => {
        const place = { ...params, branchId: readBranch(call) };
        if (fields.categories) renewCategories(store, place, fields.categories);
        return expenseSettingsOf(store).put(params.businessId, businessBranchId, settings);
      });
    },
  },
  "/b/{businessId}/expenses/recurring": {
    post(call) {
      const { params, body, store } = call;
      const branchId = readBranch(call);
      requireRight(call, VIEW, branchId);
      // Templates whose rule has run out are listed too: they can be given a new one.
      const request = { branchId, filters: body.filters, pagination: body.pagination };
      const answer = answerList(templatesOf(store), params.businessId, request, LIST);
      return { ...answer, result: answer.result.map(describeTemplate) };
    },
  },
  "/b/{businessId}/expenses/recurring/{templateId}": {
    put(call) {
      const { params, body, caller, store } = call;
      const { businessId, templateId } = params;
      requireMember(caller, businessId);
      const operation = body.options?.operation;
      if (operation !== "EDIT" && operation !== "DELETE") throw new Refusal(400, "No such operation");
      bookDueExpenses(store, businessId, call.now());
      const stored = found(templatesOf(store).get(businessId, templateId));
      requireRight(call, operation === "EDIT" ? EDIT : DELETE, stored.branchId);
      if (operation === "EDIT") return { template: describeTemplate(editTemplate(call, stored, body.data)) };
      templatesOf(store).remove(businessId, templateId);
      return { template: describeTemplate(stored) };
    },
  },
  "/b/{businessId}/expenses/extract-receipt": {
    post(call) {
      const { params, body, caller, store } = call;
      // The call names no branch, so any in which the member may write will do.
      const member = requireMember(caller, params.businessId);
      const managed = member.branches?.find(({ branchId }) => isAdmin(member, branchId));
      requireLevel(member, "expenses", EDIT, managed?.branchId);
      return readReceipts(store, params.businessId, body);
    },
  },
  "/b/{businessId}/expenses/summaries": {
    post(call) {
      const { params, body, store } = call;
      const branchId = readBranch(call);
      requireRight(call, VIEW, branchId);
      const now = call.now();
      bookDueExpenses(store, params.businessId, now);
      return { summaries: summariseMonths(store, { ...body, ...params, branchId, now }) };
    },
  },
};

const requireRight = (
  { caller, params, store }: Call,
  level: PERMISSION_LEVEL,
  branchId: string | undefined,
) => requireInBranch(store, requireMember(caller, params.businessId), "expenses", level, branchId);

/** Undefined for the key of the whole business. */
function readBranch({ caller, params: { businessId }, body }: Call & { body: Partial<BranchScope> }) {
  requireMember(caller, businessId);
  const { businessBranchId = businessId } = body;
  if (!businessBranchId.startsWith(businessId)) throw new Refusal(400, "That branch is of another business");
  return businessBranchId.slice(businessId.length) || undefined;
}

function findExpense(call: Call<{ expenseId: string }>, level: PERMISSION_LEVEL) {
  const { businessId, expenseId } = call.params;
  requireMember(call.caller, businessId);
  const expense = found(expensesOf(call.store).get(businessId, expenseId));
  requireRight(call, level, expense.branchId);
  return expense;
}

function findSettings(call: Call & { body: BranchScope }, level: PERMISSION_LEVEL) {
  const { businessId } = call.params;
  const { businessBranchId } = call.body;
  requireRight(call, level, readBranch(call));
  if (!businessBranchId) throw new Refusal(400, "Settings belong to a branch");
  return expenseSettingsOf(call.store).get(businessId, businessBranchId) ?? { businessId };
}

const describeTemplate = ({ bookedUntil: _own, ...template }: StoredTemplate): RecurringExpenseTemplate =>
  template;
