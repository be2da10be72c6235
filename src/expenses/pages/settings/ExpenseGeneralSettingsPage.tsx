/*
 * Shows the general expense settings of the branch in scope, which here are the one flag for
 * scanning receipts. The settings are read, narrowed to that flag and given to the form page as
 * its document; saving sends the same narrow part back. The checkbox is not bound to the form, so
 * saving returns the flag as it was read.
 */
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import type { ExpenseSettings } from "../../../../contracts/records/Expense.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { SettingsFormPage } from "../../../settings/widgets/SettingsFormPage.tsx";
import { settingsPage } from "../../../settings/widgets/settingsPage.tsx";
import { useExpenseScope } from "../../records/useExpenseScope.ts";
import { useExpenseSettings } from "../../records/useExpenseSettings.ts";

/**
 * What this form reads and writes. Categories stay out of it, so saving here does not send them.
 */
type General = Pick<ExpenseSettings, "aiReceiptScanEnabled">;

const generalSchema = z.object({ aiReceiptScanEnabled: z.boolean() });

export const ExpenseGeneralSettingsPage = settingsPage(ROUTES.SETTINGS_EXPENSES_GENERAL, GeneralForm);

function GeneralForm() {
  const { t } = useTranslation();
  const { branchId } = useExpenseScope();
  // The update takes a function that picks from settings, not a ready value, and its result is
  // narrowed again to match the form's document.
  const { settings, error, refetch, updateExpenseSettings } = useExpenseSettings();
  return (
    <SettingsFormPage<General>
      href={ROUTES.SETTINGS_EXPENSES_GENERAL}
      id={branchId}
      title={t("ExpenseSettings")}
      crumb={t("General")}
      formName={t("Settings")}
      document={settings && pickGeneral(settings)}
      error={error}
      refetch={refetch}
      schema={generalSchema}
      save={async () => pickGeneral(await updateExpenseSettings(pickGeneral))}
    >
      <Card header={t("AIReceiptScan")} headerAction={<Badge preset="brand" size="small" i18nLabel="Beta" />}>
        {/* Nobody can join the trial from here, so the box says nothing about the stored flag. */}
        <Checkbox isDisabled isSelected={false} description={t("AIReceiptScanBetaOnly")}>
          {t("EnableAIReceiptScan")}
        </Checkbox>
      </Card>
    </SettingsFormPage>
  );
}

/**
 * The schema demands a boolean, so settings that lack the flag count as false.
 */
const pickGeneral = ({ aiReceiptScanEnabled = false }: ExpenseSettings): General => ({
  aiReceiptScanEnabled,
});
