// Fourteen months of what the three branches spend.
import { DEFAULT_EXPENSE_CATEGORIES } from "../../../../contracts/expenses.ts";
import type { Expense, ExpenseFacts } from "../../../../contracts/records/Expense.ts";
import { storeFile } from "../../../assets.ts";
import { expenseSettingsOf, putExpense, templatesOf } from "../../../expenses/expenseShelves.ts";
import type { RecordStore } from "../../../RecordStore.ts";
import { found } from "../../../services/found.ts";
import { createRandom } from "../../createRandom.ts";
import { dateOf, dayOf, timeOn } from "../../localTime.ts";
import { createFormPdf } from "../customers/createFormPdf.ts";
import { BANGSAR, DEMO_BUSINESS_ID as businessId, CURRENCY, GURNEY, TERMINAL } from "../DEMO_BUSINESS.ts";
import { drawReceipt } from "./drawReceipt.ts";

/**
 * Counted with the current month as the last one.
 */
const MONTHS = 14;

/** How much each branch spends, beside Bangsar. */
const SIZES = { [BANGSAR]: 1, [GURNEY]: 0.6, [TERMINAL]: 0.8 };

/**
 * Bangsar's own list: the defaults without three of them, and with Laundry at the end. It is used
 * both for the branch's settings and for finding the category of its expenses.
 */
const BANGSAR_CATEGORIES = [
  ...DEFAULT_EXPENSE_CATEGORIES.filter(
    ({ name }) => !["Insurance", "Professional Services", "Other"].includes(name),
  ),
  { categoryId: "laundry", name: "Laundry", emoji: "🧺" },
];

/** Category, description, amount and rule. */
const STANDING = [
  ["Rent", "Shop rent", 4800, "FREQ=MONTHLY;BYMONTHDAY=1"],
  ["Wages", "Staff wages", 9600, "FREQ=MONTHLY;BYMONTHDAY=28"],
  ["Laundry", "Towel laundry", 180, "FREQ=WEEKLY;BYDAY=MO"],
] as const;

/** The day of the month, category, description, supplier, the usual amount, and what the receipt is. */
const PURCHASES = [
  [2, "Supplies", "Hair colour and developer", "Sinar Salon Supplies", 1240, "svg"],
  [4, "Software", "Music for the salon", "Irama Streams", 59, ""],
  [5, "Utilities", "Electricity", "Cahaya Power", 860, "pdf"],
  [7, "Food & Beverage", "Tea and biscuits for guests", "Kedai Runcit Ah Seng", 95, "svg"],
  [9, "Marketing", "Social media ads", "Bintang Media", 420, ""],
  [12, "Transport", "Courier between branches", "Laju Hantar", 38, ""],
  [16, "Supplies", "Massage oil and towels", "Herba Wangi Trading", 680, "svg"],
  [19, "Maintenance", "Air conditioner service", "Sejuk Aircond", 260, ""],
  [22, "Utilities", "Water and internet", "Building management", 310, ""],
  [25, "Equipment", "Clippers and dryers", "Tajam Tools", 540, "svg"],
] as const;

/**
 * Stores the settings first, then for each branch its standing templates and its purchases month
 * by month. Two branches get settings of their own; none are stored for Gurney.
 */
export function seedExpenses(store: RecordStore, now: number): void {
  // The month read from the date counts from 1, while Date.UTC counts from 0. That shift makes the
  // last index land on the current month: in June 2026 the first is 6 - 14 = -8, which is May
  // 2025, and the last 6 - 14 + 13 = 5, which is June.
  const [year = 0, month = 0] = dateOf(dayOf(now)).split("-").map(Number);
  const firstDays = Array.from({ length: MONTHS }, (_, index) =>
    dayOf(Date.UTC(year, month - MONTHS + index, 1) / 1000),
  );
  const settings = { businessId, aiReceiptScanEnabled: true, categories: BANGSAR_CATEGORIES };
  expenseSettingsOf(store).put(businessId, businessId + BANGSAR, settings);
  const built = { businessId, categories: DEFAULT_EXPENSE_CATEGORIES };
  expenseSettingsOf(store).put(businessId, businessId + TERMINAL, built);
  for (const [branchId, size] of Object.entries(SIZES)) {
    // The standing expenses start on the first day of the oldest month, the same day from which
    // the purchases are counted.
    seedTemplates(store, branchId, size, Math.min(...firstDays));
    for (const firstDay of firstDays) seedPurchases(store, branchId, size, firstDay, now);
  }
}

/** Their expenses are booked when somebody first asks for any. */
function seedTemplates(store: RecordStore, branchId: string, size: number, firstDay: number): void {
  for (const [category, description, amount, rule] of STANDING) {
    const templateId = `${branchId}-${category.toLowerCase()}`;
    // bookedUntil is one second before the first day, so that day itself still counts as not
    // booked. Amounts follow the size of the branch: a rent of 4800 becomes 2880 at 0.6. The rule
    // starts on the same first day, written without dashes as iCalendar wants it.
    templatesOf(store).put(businessId, templateId, {
      ...describe(branchId, category),
      templateId,
      description,
      amount: Math.round(amount * size),
      rrule: `DTSTART:${dateOf(firstDay).replaceAll("-", "")}T000000Z\nRRULE:${rule}`,
      bookedUntil: timeOn(firstDay) - 1,
    });
  }
}

function seedPurchases(
  store: RecordStore,
  branchId: string,
  size: number,
  firstDay: number,
  now: number,
): void {
  // Seeded by branch and month, so one month's amounts don't depend on how many other months or
  // branches are filled.
  const random = createRandom(`expenses ${branchId} ${firstDay}`);
  for (const [dayOfMonth, category, description, supplier, usual, receipt] of PURCHASES) {
    const day = firstDay + dayOfMonth - 1;
    // Between 0.7 and 1.3 times the usual amount, rounded to a tenth. For 59 at size 1 and a draw
    // of 0.25, 59 * 8.5 = 501.5 is rounded to 502 and gives 50.2.
    const amount = Math.round(usual * size * (7 + random.next() * 6)) / 10;
    const createdAt = timeOn(day, random.integer(600, 1080));
    // Leaving the whole month is right only because PURCHASES is sorted by day: once one lies
    // ahead of now, so do all that follow. An entry out of order could cut off earlier ones.
    if (createdAt > now) return;
    // The id is made of branch and day, so no two purchases may share a day of the month, or the
    // later would take the id of the earlier.
    const expense: Expense = {
      ...describe(branchId, category),
      expenseId: `${branchId}-${dateOf(day)}`,
      description,
      amount,
      notes: random.chance(0.3) ? `Paid to ${supplier} by transfer` : undefined,
      date: timeOn(day),
      createdAt,
    };
    // The receipt is stored first, as its address goes into the expense. A purchase that names no
    // kind of receipt gets an empty list.
    putExpense(store, {
      ...expense,
      receiptUrls: receipt ? [storeReceipt(store, expense, supplier, receipt)] : [],
    });
  }
}

/**
 * Draws the slip or makes the PDF from the expense's own fields, so date, description and total
 * agree with the record. The file is dated like the expense, and its name comes from the
 * expenseId. Returns what storeFile gives back.
 */
function storeReceipt(store: RecordStore, expense: Expense, supplier: string, ending: "svg" | "pdf"): string {
  const { expenseId, description, amount, date: at } = expense;
  const date = dateOf(dayOf(at));
  const isPdf = ending === "pdf";
  return storeFile(store, {
    businessId,
    name: `receipt-${expenseId}.${ending}`,
    content: isPdf
      ? createFormPdf(supplier, [`Date ${date}`, description, `Total RM ${amount.toFixed(2)}`])
      : drawReceipt({ supplier, date, bought: description, amount }),
    fileType: isPdf ? "application/pdf" : "image/svg+xml",
    filePurpose: "ExpenseReceipt",
    at,
  });
}

/** A category that the branch lacks is "Other". */
function describe(branchId: string, category: string): Omit<ExpenseFacts, "description" | "amount"> {
  // Has to match the settings stored in seedExpenses, or expenses would carry categories that the
  // branch doesn't list.
  const categories = branchId === BANGSAR ? BANGSAR_CATEGORIES : DEFAULT_EXPENSE_CATEGORIES;
  // The fallback goes by position, not by name: whatever stands last in the branch's list is
  // taken. For the branches on the default list, the order of that list therefore matters.
  const { categoryId, name, emoji } = found(
    categories.find(({ name }) => name === category) ?? categories.at(-1),
  );
  return {
    businessId,
    branchId,
    businessBranchId: businessId + branchId,
    categoryId,
    categoryName: name,
    categoryEmoji: emoji,
    currency: CURRENCY,
  };
}
