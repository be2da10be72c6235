/*
 * Connects the appearance record to its editor: the hook reads and updates the record, the frame
 * turns it into a form with a schema, and the editor inside changes that form. What is saved is
 * the set of changes, not the whole record.
 */
import { useTranslation } from "react-i18next";
import type { BookingWebsiteAppearance } from "../../../../../contracts/records/BookingWebsiteAppearance.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { settingsPage } from "../../../../settings/widgets/settingsPage.tsx";
import { APPEARANCE_JOINS, appearanceSchema } from "../../../records/appearanceSchema.ts";
import { useBookingWebsiteAppearanceSettings } from "../../../records/useBookingWebsiteAppearanceSettings.ts";
import { WebsiteFormPage } from "../WebsiteFormPage.tsx";
import { AppearanceEditor } from "./AppearanceEditor.tsx";

const HREF = ROUTES.SETTINGS_WEBSITE_APPEARANCE;

/**
 * AppearanceForm can be used before its declaration because functions are hoisted.
 */
export const WebsiteAppearancePage = settingsPage(HREF, AppearanceForm);

function AppearanceForm() {
  const { t } = useTranslation();
  // The document, its error, the refetch and the update come from this one hook, so they concern
  // the same record.
  const website = useBookingWebsiteAppearanceSettings();
  return (
    <WebsiteFormPage<BookingWebsiteAppearance>
      href={HREF}
      title={t("CustomizeWebsiteAppearance")}
      crumb={t("Appearance")}
      formName={t("WebsiteAppearance")}
      document={website.appearanceSettings}
      error={website.error}
      refetch={website.refetch}
      schema={appearanceSchema}
      fieldNames={{ theme: "Theme", serviceDisplayConfig: "Service" }}
      joins={APPEARANCE_JOINS}
      save={({ changes }) => website.updateBookingWebsiteAppearanceSettings(changes)}
    >
      <AppearanceEditor />
    </WebsiteFormPage>
  );
}
