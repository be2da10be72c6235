/*
 * Draws the Malaysian registration card: type, number and sales tax number, bound by name under
 * `malaysia` in the business form.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import type { BusinessGeneral } from "../../records/businessGeneralSchema.ts";
import { AnnotationHotspot } from "../../widgets/tour/AnnotationHotspot.tsx";

export function RegulatorySettingsCard() {
  const { t } = useTranslation();
  // Watched so that a stored type outside the single offered one can still be read. Such a value
  // matches no item, so the select would look empty; its translated name is shown as the
  // placeholder instead. With no type stored there is no such text.
  const type = useWatch<BusinessGeneral, "malaysia.registrationType">({ name: "malaysia.registrationType" });
  return (
    <Card header={t("RegulatorySettings")}>
      <Stack>
        <FormSelect
          name="malaysia.registrationType"
          i18nName="RegistrationType"
          isRequired
          label={t("RegistrationType")}
          items={[{ value: "businessRegNo", i18nLabel: "businessRegNo" }]}
          // Older records have types that are no longer offered.
          placeholder={type && t(type)}
        />
        <FormTextField
          name="malaysia.registrationId"
          optional
          label={t("RegistrationNo")}
          placeholder={t("RegistrationNo")}
          hotspot={<AnnotationHotspot annotationId="regulatory.malaysia.registrationId" />}
        />
        <FormTextField name="malaysia.sstId" optional label={t("SalesServicesTaxNumber")} />
      </Stack>
    </Card>
  );
}
