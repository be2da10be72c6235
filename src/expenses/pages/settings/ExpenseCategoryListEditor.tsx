/*
 * Edits the categories of the surrounding form, whose values must have the shape of
 * `CategoriesValues`. The sortable array reads and changes the form's `categories` and asks for
 * one row per index, and each row binds an emoji and a name to that index. Nothing is sent from
 * here.
 */
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { ExpenseCategory } from "../../../../contracts/records/Expense.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { EmojiInput } from "../../../design-system/emoji/EmojiInput.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { SortableFieldArray } from "../../../design-system/lists/SortableFieldArray.tsx";

export interface CategoriesValues {
  categories: ExpenseCategory[];
}

/**
 * With this many categories in the list, no more can be added; a shorter one can grow up to it.
 */
export const MAX_CATEGORIES = 50;

const CATEGORY_EMOJI_CHOICES = [
  "📋",
  "📌",
  "📎",
  "\u{1F3F7}\uFE0F",
  "💼",
  "📊",
  "📈",
  "🎯",
  "⭐",
  "💡",
  "🔑",
  "🎨",
  "🛒",
  "📱",
  "\u{1F5A5}\uFE0F",
  "🏪",
  "🧾",
  "💳",
  "🪙",
  "🎁",
  "📦",
  "🚀",
  "🔔",
  "📝",
  "\u{1F5C2}\uFE0F",
  "🧰",
  "🎪",
  "🌟",
];

/**
 * Math.random() stays below 1, so the index runs from 0 to 27 for the 28 choices and cannot pass
 * the end.
 */
const pickRandomCategoryEmoji = () =>
  CATEGORY_EMOJI_CHOICES[Math.floor(Math.random() * CATEGORY_EMOJI_CHOICES.length)];

/** The categories of the form around. Renaming one keeps its id, and so its expenses. */
export function ExpenseCategoryListEditor() {
  const { disabled } = useFormState();
  return (
    <SortableFieldArray
      fieldArrayName="categories"
      startAfter={{ mouseDistance: 5, touchDelay: 150 }}
      maxEntries={MAX_CATEGORIES}
      isDisabled={disabled}
      getDefaultValue={() => ({ categoryId: createRandomId(), name: "", emoji: pickRandomCategoryEmoji() })}
      renderFields={(index) => <ExpenseCategoryRow index={index} />}
    />
  );
}

function ExpenseCategoryRow({ index }: { index: number }) {
  const { t } = useTranslation();
  // The path holds the row's present index, so after a move the row at index 2 edits whichever
  // category now stands third.
  const emoji = useField<CategoriesValues, `categories.${number}.emoji`>(`categories.${index}.emoji`);
  // A category may have no name yet; the empty string given below keeps the input controlled.
  const name = useField<CategoriesValues, `categories.${number}.name`>(`categories.${index}.name`, "Name");
  return (
    <>
      <EmojiInput value={emoji.value} onChange={emoji.onChange} isDisabled={emoji.isDisabled} />
      <TextField
        {...name}
        value={name.value ?? ""}
        fullWidth
        autoComplete="off"
        aria-label={t("Name")}
        placeholder={t("CategoryName")}
      />
    </>
  );
}
