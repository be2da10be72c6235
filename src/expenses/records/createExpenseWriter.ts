import i18next from "i18next";
import type { ListKey } from "../../../contracts/lists.ts";
import type { Expense } from "../../../contracts/records/Expense.ts";
import { createSingleWrite } from "../../core/services/lostAnswers.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { callListExpenses, callPutExpense } from "./expenseCalls.ts";

/** By how many seconds a device and the service may differ. */
const CLOCK_DIFFERENCE = 600;

export interface NewExpense {
  expense: Expense;
  rrule: string;
}

interface Try extends NewExpense {
  /** Two taxi rides of one day can be alike in everything: tells the new one from those that were there before. */
  isNew(twin: Expense): boolean;
}

/** Creates the expense of one form, and makes it once however often its answer is lost. */
export function createExpenseWriter() {
  const write = createSingleWrite<Try, Expense>({
    async send({ expense, rrule }, done) {
      const answer = await callPutExpense(
        done
          ? { expense: { ...done, ...expense, expenseId: done.expenseId }, operation: "EDIT" }
          : { expense, operation: "CREATE", recurringTemplate: { rrule } },
      );
      return answer.expense;
    },
    findDone: async ({ expense, isNew }) => (await listTwins(expense)).find(isNew),
    isRetry: ({ expense }, { expense: earlier }) =>
      expense.description === earlier.description ||
      (expense.amount === earlier.amount && expense.date === earlier.date),
    explainConflict: ({ rrule }, earlier) =>
      rrule === earlier.rrule ? undefined : i18next.t("ExpenseSavedWithOtherRule"),
  });
  return async (input: NewExpense): Promise<Expense> =>
    write({ ...input, isNew: await describeNew(input.expense) });
}

/** The list only serves a lost answer, so the expense is made without it too. Then the time of entry decides. */
async function describeNew(expense: Expense): Promise<Try["isNew"]> {
  const earliest = nowInSeconds() - CLOCK_DIFFERENCE;
  const twins = await listTwins(expense).catch(() => undefined);
  if (!twins) return ({ createdAt = earliest }) => createdAt >= earliest;
  const earlier = new Set(twins.map(({ expenseId }) => expenseId));
  return ({ expenseId }) => !earlier.has(expenseId);
}

async function listTwins({ businessId, branchId, date, description, amount }: Expense): Promise<Expense[]> {
  const sameMoment = await readAllPages((lastEvaluatedKey: ListKey | undefined) =>
    callListExpenses({
      businessId,
      branchId,
      fromDateTime: date,
      toDateTime: date,
      pagination: { lastEvaluatedKey },
    }),
  );
  return sameMoment.filter((other) => other.description === description && other.amount === amount);
}
