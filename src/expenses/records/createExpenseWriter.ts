import i18next from "i18next";
import type { ListKey } from "../../../contracts/lists.ts";
import type { Expense } from "../../../contracts/records/Expense.ts";
import { createSingleWrite } from "../../core/services/lostAnswers.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { callListExpenses, callPutExpense } from "./expenseCalls.ts";

export interface NewExpense {
  expense: Expense;
  rrule: string;
}

interface Try extends NewExpense {
  /** Two taxi rides of one day can be alike in everything. These were there before. */
  earlierTwins: Set<string>;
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
    findDone: async ({ expense, earlierTwins }) =>
      (await listTwins(expense)).find(({ expenseId }) => !earlierTwins.has(expenseId)),
    isRetry: ({ expense }, { expense: earlier }) =>
      expense.description === earlier.description ||
      (expense.amount === earlier.amount && expense.date === earlier.date),
    explainConflict: ({ rrule }, earlier) =>
      rrule === earlier.rrule ? undefined : i18next.t("ExpenseSavedWithOtherRule"),
  });
  return async (input: NewExpense): Promise<Expense> => {
    const twins = await listTwins(input.expense);
    return write({ ...input, earlierTwins: new Set(twins.map(({ expenseId }) => expenseId)) });
  };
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
