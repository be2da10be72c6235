/*
 * Seeds expenses for both businesses; the demo's come from a function of their own. The busy
 * business first gets its category settings, and then three groups of random purchases, each with
 * its own count, time span and choice of categories.
 */
import { DEFAULT_EXPENSE_CATEGORIES } from "../../../contracts/expenses.ts";
import { expenseSettingsOf, putExpense } from "../../expenses/expenseShelves.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { createRandom } from "../createRandom.ts";
import { seedExpenses } from "../demo/expenses/seedExpenses.ts";
import { DAY, dateOf, dayOf, timeOn } from "../localTime.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const EXPENSE_SEEDS: AreaSeeds = {
  demo: { expenses: seedExpenses },
  busy: { expenses: seedBusyExpenses },
};

/** 20,000, of which 5,000 lie in the last 90 days, and 350 under "Supplies" in this month. */
function seedBusyExpenses(store: RecordStore, now: number): void {
  const [businessId, branchId] = ["busy", "central"];
  // The two ids are joined without a separator, giving "busycentral", and the settings and every
  // expense must use the same form.
  const businessBranchId = businessId + branchId;
  const categories = DEFAULT_EXPENSE_CATEGORIES;
  expenseSettingsOf(store).put(businessId, businessBranchId, { businessId, categories });
  // On the 17th this is today's day number - 17 + 1, which is the 1st.
  const monthStart = timeOn(dayOf(now) - Number(dateOf(dayOf(now)).slice(8)) + 1);
  const supplies = categories.filter(({ name }) => name === "Supplies");
  const others = categories.filter(({ name }) => name !== "Supplies");
  const random = createRandom("busy expenses");
  let number = 0;
  // The second group leaves out "Supplies", so that this month's number stays at 350. The spans
  // stop at 88 days and resume at 91, which keeps purchases away from the edge of the 90 days.
  for (const [count, from, to, offered] of [
    [350, monthStart, now, supplies],
    [4650, now - 88 * DAY, now, others],
    [15_000, now - 730 * DAY, now - 91 * DAY, categories],
  ] as const) {
    for (let made = 0; made < count; made += 1) {
      // Runs on through all groups, so ids stay unique: the second group starts at expense-351 and
      // the third at expense-5001.
      number += 1;
      const { categoryId, name, emoji } = random.pick(offered);
      const date = random.integer(from, to);
      putExpense(store, {
        businessId,
        branchId,
        businessBranchId,
        categoryId,
        categoryName: name,
        categoryEmoji: emoji,
        expenseId: `expense-${number}`,
        description: `Purchase ${number}`,
        amount: random.integer(100, 90_000) / 100,
        currency: "myr",
        date,
        createdAt: date,
      });
    }
  }
}
