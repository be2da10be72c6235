/*
 * Builds the general business settings page: one form over four cards, inside the tour. The record
 * comes from useBusinessSettings, and SettingsFormPage hands the user's edits to `save`. That
 * checks a changed shortcode, writes the record and then ends the tour, in this order, so a
 * refusal or failure leaves the record unwritten or the tour open.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import type { FormPictures } from "../../../design-system/forms/usePictureUpload.ts";
import type { FormEdit } from "../../../design-system/forms/useRecordForm.ts";
import { UnderlineLink } from "../../../design-system/links/UnderlineLink.tsx";
import type { BusinessGeneral } from "../../records/businessGeneralSchema.ts";
import { businessGeneralSchema } from "../../records/businessGeneralSchema.ts";
import { SET_UP_BUSINESS_TUTORIAL } from "../../records/SET_UP_BUSINESS_TUTORIAL.ts";
import { shortcodeQuery } from "../../records/shortcodeQuery.ts";
import { useBusinessSettings } from "../../records/useBusinessSettings.ts";
import { SettingsFormPage } from "../../widgets/SettingsFormPage.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { TessaroAnnotationContextProvider } from "../../widgets/tour/TessaroAnnotationContextProvider.tsx";
import { BasicInformationCard } from "./BasicInformationCard.tsx";
import { LhdnSettingsCard } from "./LhdnSettingsCard.tsx";
import { OperationSettingsCard } from "./OperationSettingsCard.tsx";
import { RegulatorySettingsCard } from "./RegulatorySettingsCard.tsx";

/**
 * The key is the form field with the picked file; addressField is the one that takes the address
 * of the upload.
 */
const PICTURES: FormPictures<BusinessGeneral> = {
  businessLogo: { purpose: "BusinessLogo", addressField: "businessLogoUrl" },
};

export const BusinessGeneralPage = settingsPage(ROUTES.SETTINGS_BUSINESS_GENERAL, BusinessGeneralForm);

function BusinessGeneralForm() {
  const { t } = useTranslation();
  const queryClient = useQueryClient();
  const { business } = useAppContext();
  const setActiveTutorial = useAppStore((state) => state.setActiveTutorial);
  const { businessSettings, error, refetch, updateBusinessSettings } = useBusinessSettings();
  // By the stored country: the cards stay while another one is only chosen.
  const isMalaysian = !business?.country || business.country === "MY";

  // `changes` is a function from a record to the changed fields. It is handed on as a function,
  // not as its result for `before`, so the update can apply the edits to a newer record and keep
  // what others have written meanwhile.
  async function save({ changes, before }: FormEdit<BusinessGeneral>) {
    const { shortcode } = changes(before);
    // Runs only when the shortcode was edited. The field's own check waits for typing to pause, so
    // a quick Save can come before it; this one is awaited, and throwing here means no write is
    // sent. It asks through the same query as the field.
    if (shortcode && (await isTaken(shortcode))) throw new Error(t("shortcodeDuplicatedError"));
    const saved = await updateBusinessSettings(changes);
    setActiveTutorial(null);
    return saved;
  }

  /** Where the lookup fails, the service still refuses a taken one. */
  const isTaken = (shortcode: string) =>
    queryClient.fetchQuery(shortcodeQuery(business?.businessId, shortcode)).catch(() => false);

  // Both Malaysian cards hang on the same condition, and a business with no country stored counts
  // as Malaysian.
  return (
    <TessaroAnnotationContextProvider tutorials={[SET_UP_BUSINESS_TUTORIAL]}>
      <SettingsFormPage<BusinessGeneral>
        href={ROUTES.SETTINGS_BUSINESS_GENERAL}
        title={t("BusinessSettings")}
        crumb={t("General")}
        document={businessSettings}
        error={error}
        refetch={refetch}
        schema={businessGeneralSchema}
        fieldNames={{ malaysia: "RegulatorySettings" }}
        pictures={PICTURES}
        save={save}
      >
        <BasicInformationCard />
        <OperationSettingsCard />
        {isMalaysian && <RegulatorySettingsCard />}
        {isMalaysian && <LhdnSettingsCard />}
        <UnderlineLink href={ROUTES.SETTINGS_BUSINESS_DELETE_ACCOUNT} style={{ alignSelf: "flex-start" }}>
          {t("DeleteAccount")}
        </UnderlineLink>
      </SettingsFormPage>
    </TessaroAnnotationContextProvider>
  );
}
