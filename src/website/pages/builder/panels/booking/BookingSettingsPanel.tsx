/*
 * Groups the fields for online booking under three headings. The panel keeps no state: its fields
 * are bound by name to the surrounding form and are stored with it.
 */
import { useTranslation } from "react-i18next";
import { FormCheckbox } from "../../../../../design-system/forms/FormCheckbox.tsx";
import { HorizontalDivider } from "../../../../../design-system/layout/HorizontalDivider.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../../../design-system/typography/SectionHeader.tsx";
import { BookingStepFields } from "../../../../widgets/fields/BookingStepFields.tsx";
import { OnlineBookingFields } from "../../../../widgets/fields/OnlineBookingFields.tsx";

/**
 * The part of the form's values that these fields belong to. The checkbox adds its own key, which
 * gives `websiteClientSettings.f_miniprogram3`, while the two shared field groups receive the bare
 * path and so can serve other forms too.
 */
const PATH = "websiteClientSettings";

export function BookingSettingsPanel() {
  const { t } = useTranslation();
  return (
    <Stack>
      <SectionHeader $preset="h5">{t("MiniprogramExperience")}</SectionHeader>
      <FormCheckbox name={`${PATH}.f_miniprogram3`} description={t("EnableMiniprogram3Desc")}>
        {t("EnableMiniprogram3")}
      </FormCheckbox>
      <HorizontalDivider />
      <SectionHeader $preset="h5">{t("OnlineBookingSettings")}</SectionHeader>
      <OnlineBookingFields path={PATH} />
      <HorizontalDivider />
      <SectionHeader $preset="h5" description={t("BookingStepsDesc")}>
        {t("BookingSteps")}
      </SectionHeader>
      <BookingStepFields path={PATH} />
    </Stack>
  );
}
