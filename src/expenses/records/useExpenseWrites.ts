// What writes of expenses and of templates have in common.
import { useQueryClient } from "@tanstack/react-query";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { mayHaveArrived, settleWrite } from "../../core/services/lostAnswers.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";

interface Removal<Item> {
  send(item: Item): Promise<unknown>;
  isGone(item: Item): Promise<boolean>;
}

export function useExpenseWrites() {
  const queryClient = useQueryClient();
  const refresh = () => queryClient.invalidateQueries({ queryKey: QUERY_KEYS.expenses.all });

  /** Has everything about expenses read anew, also after a write of which nobody knows what it did. */
  async function thenRefresh<Answer>(write: Promise<Answer>): Promise<Answer> {
    try {
      const answer = await write;
      void refresh();
      return answer;
    } catch (failure) {
      if (mayHaveArrived(failure)) void refresh();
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
    void refresh();
    if (failures.length > 0) throw failures[0];
  }

  return { thenRefresh, removeEach };
}
