// What writes of expenses and of templates have in common.
import { useQueryClient } from "@tanstack/react-query";
import { dataSetOf } from "../../core/cache/dataSetOf.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { mayHaveArrived, settleWrite } from "../../core/services/lostAnswers.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";

const { analytics, expenses } = QUERY_KEYS;
const COUNTING_EXPENSES = [expenses.all, dataSetOf(analytics.expenseReport(null, null, 0, 0))];

interface Removal<Item> {
  send(item: Item): Promise<unknown>;
  isGone(item: Item): Promise<boolean>;
}

export function useExpenseWrites() {
  const queryClient = useQueryClient();

  function refresh(): void {
    for (const queryKey of COUNTING_EXPENSES) void queryClient.invalidateQueries({ queryKey });
  }

  /** Has everything that counts expenses read anew, also after a write of which nobody knows what it did. */
  async function thenRefresh<Answer>(write: Promise<Answer>): Promise<Answer> {
    try {
      const answer = await write;
      refresh();
      return answer;
    } catch (failure) {
      if (mayHaveArrived(failure)) refresh();
      throw failure;
    }
  }

  /** One after the other. A refusal holds up none of the rest, and is the failure in the end. */
  async function removeEach<Item>(items: Item[], { send, isGone }: Removal<Item>): Promise<void> {
    const failures: unknown[] = [];
    for (const item of items) {
      try {
        await settleWrite(
          () => send(item),
          async () => (await isGone(item)) || undefined,
        );
      } catch (failure) {
        if (!isNotFound(failure)) failures.push(failure);
      }
    }
    refresh();
    if (failures.length > 0) throw failures[0];
  }

  return { thenRefresh, removeEach };
}
