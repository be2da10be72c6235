/*
 * Sends the requests about expenses, their settings, recurring templates, scanned receipts and
 * summaries to the finance service. Each function puts the business id into the path, asks for the
 * auth headers at the time of the call and unpacks the answer. Nothing is cached or retried here;
 * that is left to the hooks and writers that call these functions.
 */
import { ARCHIVE_EXPENSE } from "../../../contracts/expenses.ts";
import type { ListRequest } from "../../../contracts/lists.ts";
import type { Expense, ExpenseSettings } from "../../../contracts/records/Expense.ts";
import type {
  BranchScope,
  ExpenseListRequest,
  ExpenseWrite,
  ExtractionRequest,
  SummariesRequest,
  TemplateWrite,
} from "../../../contracts/services/ExpenseCalls.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { financeApi } from "../../core/services/serviceClients.ts";
import { isNotFound, takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

/**
 * Reading needs only the business and the expense id; archiving sends the branch fields as well.
 */
export type ExpenseAddress = Pick<Expense, "businessId" | "branchId" | "businessBranchId" | "expenseId">;

/**
 * Answers with one page. To see them all, a caller goes on with `lastEvaluatedKey`, as
 * createExpenseWriter does.
 */
export const callListExpenses = async (body: ExpenseListRequest) =>
  takeBody(financeApi.POST("/b/{businessId}/expenses", await toBusiness(body)));

/**
 * Not-found is thrown like other failures. findExpense turns it into null for those who want that.
 */
export const callGetExpense = async ({ businessId, expenseId }: ExpenseAddress) =>
  takeBody(
    financeApi.GET("/b/{businessId}/expenses/{expenseId}", {
      params: { path: { businessId, expenseId } },
      headers: await getAuthHeaders(),
    }),
  );

/**
 * A new expense has no id, and `create` takes its place in the path. It must be `||`, as an empty
 * id would otherwise leave that part of the path blank. All arguments but the expense travel as
 * options.
 */
export const callPutExpense = async ({
  expense,
  ...options
}: { expense: Expense } & ExpenseWrite["options"]) =>
  takeBody(
    financeApi.PUT("/b/{businessId}/expenses/{expenseId}", {
      params: { path: { businessId: expense.businessId, expenseId: expense.expenseId || "create" } },
      body: { data: expense, options },
      headers: await getAuthHeaders(),
    }),
  );

/** What the screens call deleting. */
export async function callArchiveExpense(expense: ExpenseAddress): Promise<void> {
  // Callers may pass a whole expense, so the fields are picked one by one to keep the rest out of
  // the body.
  const { businessId, branchId, businessBranchId, expenseId } = expense;
  await takeAnswer(
    financeApi.POST("/b/{businessId}/expenses/{expenseId}", {
      params: { path: { businessId, expenseId } },
      body: { businessId, branchId, businessBranchId, actionId: ARCHIVE_EXPENSE },
      headers: await getAuthHeaders(),
    }),
  );
}

/** An empty answer and 404 both say that the branch has stored none. */
export async function callGetExpenseSettings(scope: BranchScope): Promise<ExpenseSettings> {
  // Has no categories and no flags, so readers must cope with their absence.
  const none = { businessId: scope.businessId };
  const call = financeApi.POST("/b/{businessId}/expenses/settings", await toBusiness(scope));
  try {
    return (await takeAnswer(call)) ?? none;
  } catch (failure) {
    // Other failures have to be thrown on: taken for "none", a failed reading would look like a
    // branch without settings.
    if (isNotFound(failure)) return none;
    throw failure;
  }
}

/**
 * The settings may be partial, such as the categories alone. The scope is spread last, so a
 * business id inside the settings cannot turn the write to another business.
 */
export const callPutExpenseSettings = async ({
  settings,
  ...scope
}: BranchScope & { settings: Partial<ExpenseSettings> }) =>
  takeBody(financeApi.PUT("/b/{businessId}/expenses/settings", await toBusiness({ ...settings, ...scope })));

export const callListRecurringExpenseTemplates = async (body: ListRequest & BranchScope) =>
  takeBody(financeApi.POST("/b/{businessId}/expenses/recurring", await toBusiness(body)));

/**
 * As with expenses, a template without an id is sent to `create`.
 */
export const callPutRecurringExpenseTemplate = async ({
  businessId,
  template,
  operation,
}: { businessId: string; template: TemplateWrite["data"] } & TemplateWrite["options"]) =>
  takeBody(
    financeApi.PUT("/b/{businessId}/expenses/recurring/{templateId}", {
      params: { path: { businessId, templateId: template.templateId || "create" } },
      body: { data: template, options: { operation } },
      headers: await getAuthHeaders(),
    }),
  );

/**
 * toBusiness serves only for the path and the headers here. The body it makes is replaced by the
 * `body` after it, so the order of the two matters.
 */
export const callExtractExpenseReceipt = async ({
  businessId,
  ...body
}: ExtractionRequest & { businessId: string }) =>
  takeBody(
    financeApi.POST("/b/{businessId}/expenses/extract-receipt", {
      ...(await toBusiness({ businessId })),
      body,
    }),
  );

export const callGetExpenseSummaries = async (body: SummariesRequest) =>
  takeBody(financeApi.POST("/b/{businessId}/expenses/summaries", await toBusiness(body)));

/**
 * The business id goes into the path and also stays in the body, which is passed on whole.
 */
const toBusiness = async <Body extends { businessId: string }>(body: Body) => ({
  params: { path: { businessId: body.businessId } },
  body,
  headers: await getAuthHeaders(),
});
