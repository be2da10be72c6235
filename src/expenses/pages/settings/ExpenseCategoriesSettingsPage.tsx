/*
 * Lets a user edit the expense categories of the current branch. The form works on the part of the
 * settings that pickCategories takes out, and checks it against categoriesSchema. On saving, its
 * changes are laid over the stored categories, and the updated settings, cut down in the same way,
 * go back to the form.
 */
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import type { ExpenseSettings } from "../../../../contracts/records/Expense.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { filledName } from "../../../design-system/forms/textRules.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { SettingsFormPage } from "../../../settings/widgets/SettingsFormPage.tsx";
import { settingsPage } from "../../../settings/widgets/settingsPage.tsx";
import { listCategories, useExpenseSettings } from "../../records/useExpenseSettings.ts";
import styles from "../pages.module.css";
import {
  type CategoriesValues,
  ExpenseCategoryListEditor,
  MAX_CATEGORIES,
} from "./ExpenseCategoryListEditor.tsx";

/**
 * A category may lack an id or an emoji, but its name has to pass filledName. The limit is shared
 * with the list editor.
 */
const categoriesSchema = z.object({
  categories: z
    .array(
      z.object({
        categoryId: z.optional(z.string()),
        name: filledName,
        emoji: z.optional(z.string()),
      }),
    )
    .check(z.maxLength(MAX_CATEGORIES)),
});

/**
 * CategoriesForm can be named before it is declared because function declarations are hoisted; as
 * a const it would fail here when the module loads.
 */
export const ExpenseCategoriesSettingsPage = settingsPage(
  ROUTES.SETTINGS_EXPENSES_CATEGORIES,
  CategoriesForm,
);

function CategoriesForm() {
  const { t } = useTranslation();
  const branch = useAppStore((state) => state.currBranch);
  const { settings, error, refetch, updateExpenseSettings } = useExpenseSettings();
  return (
    <SettingsFormPage<CategoriesValues>
      href={ROUTES.SETTINGS_EXPENSES_CATEGORIES}
      id={branch?.branchId}
      title={t("ExpenseCategories")}
      crumb={t("Categories")}
      document={settings && pickCategories(settings)}
      error={error}
      refetch={refetch}
      schema={categoriesSchema}
      joins={{ categories: { idOf: ({ categoryId }) => categoryId } }}
      fieldNames={{ categories: "Categories" }}
      save={async ({ changes }) =>
        pickCategories(
          await updateExpenseSettings((stored) => {
            // The changes are applied to the settings that updateExpenseSettings hands in as
            // stored, not to those of the last render. The result holds categories alone, so no
            // other setting is passed along from this page.
            const shown = pickCategories(stored);
            return { ...shown, ...changes(shown) };
          }),
        )
      }
    >
      <Stack $size="S_200" className={styles.categories}>
        {branch && <Text $colorTheme="subtle">{t("CategoriesOfBranch", { branch: branch.name })}</Text>}
        <ExpenseCategoryListEditor />
      </Stack>
    </SettingsFormPage>
  );
}

/**
 * Used for the form's document, for the base of the changes and for the saved result, so that all
 * three have the same shape.
 */
const pickCategories = (settings: ExpenseSettings): CategoriesValues => ({
  categories: listCategories(settings),
});
