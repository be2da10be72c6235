import type { ExpenseCategory } from "./records/Expense.ts";

/** Spelt as the service expects it. */
export const ARCHIVE_EXPENSE = "ARCHIEVE";

/** They stand in while a branch has stored none. The ids are the same everywhere, and the names are no text keys. */
export const DEFAULT_EXPENSE_CATEGORIES: Required<ExpenseCategory>[] = [
  { categoryId: "cat_f0268cb9100a0181", name: "Rent", emoji: "🏠" },
  { categoryId: "cat_0a035c2b85b8f35d", name: "Utilities", emoji: "💡" },
  { categoryId: "cat_6be75605dc98cd51", name: "Supplies", emoji: "📦" },
  { categoryId: "cat_f5904cf7a1231a7a", name: "Marketing", emoji: "📣" },
  { categoryId: "cat_505a475f8a536ccd", name: "Wages", emoji: "💰" },
  { categoryId: "cat_7f2465ac7cefab27", name: "Equipment", emoji: "🔧" },
  { categoryId: "cat_4594b737568af7e3", name: "Insurance", emoji: "\u{1F6E1}\uFE0F" },
  { categoryId: "cat_aaead4abf5d0fd5e", name: "Transport", emoji: "🚗" },
  { categoryId: "cat_cce49911f5c6f2f0", name: "Food & Beverage", emoji: "\u{1F37D}\uFE0F" },
  { categoryId: "cat_17ccfa5b681e3e7b", name: "Maintenance", emoji: "🔨" },
  { categoryId: "cat_9b3289a385a5301e", name: "Software", emoji: "💻" },
  { categoryId: "cat_c4ede4b993b7452a", name: "Professional Services", emoji: "👔" },
  { categoryId: "cat_f97e9da0e3b879f0", name: "Other", emoji: "📝" },
];
