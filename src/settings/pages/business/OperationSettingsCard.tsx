/*
 * Draws the card with the country, time zone and currency, each bound by name to the business
 * form. Country and currency choose from fixed lists, while the list of time zones is loaded
 * separately when the card needs it. Until then, or if loading fails, the time zone field works
 * with the zone already chosen.
 */
import { useMemo } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLateModule } from "../../../design-system/behaviour/useLateModule.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { BUSINESS_CURRENCY_OPTIONS } from "../../records/BUSINESS_CURRENCY.ts";
import type { BusinessGeneral } from "../../records/businessGeneralSchema.ts";
import { AnnotationHotspot } from "../../widgets/tour/AnnotationHotspot.tsx";
import { BUSINESS_COUNTRY_OPTIONS } from "./BUSINESS_COUNTRY_OPTIONS.ts";

export function OperationSettingsCard() {
  const { t } = useTranslation();
  return (
    <Card header={t("OperationSettings")}>
      <Stack>
        <FormSelect
          name="country"
          isRequired
          items={BUSINESS_COUNTRY_OPTIONS}
          label={t("Country")}
          description={t("BusinessCountryDesc")}
          placeholder={t("SelectCountry")}
        />
        <TimeZoneField />
        <FormSelect
          name="currency"
          isRequired
          items={BUSINESS_CURRENCY_OPTIONS}
          label={t("Currency")}
          description={t("BusinessCurrencyDesc")}
          placeholder="RM (Malaysian Ringgit)"
          hotspot={<AnnotationHotspot annotationId="currency" />}
        />
      </Stack>
    </Card>
  );
}

/**
 * The import inside the function keeps the zone list out of the page's first load. The function
 * stands outside the component so that it is the same one on each render.
 */
const loadZones = async () => (await import("../../records/TIME_ZONE_OPTIONS.ts")).TIME_ZONE_OPTIONS;

function TimeZoneField() {
  const { t } = useTranslation();
  const { module: zones, hasFailed, retry } = useLateModule(loadZones);
  const chosen = useWatch<BusinessGeneral, "timeZone">({ name: "timeZone" });
  // The business's zone shows before the list is there, and where the list lacks it.
  const items = useMemo(() => {
    const known = zones ?? [];
    // Having no zone chosen counts as known, which keeps an item without a value out of the list.
    const isKnown = !chosen || known.some(({ value }) => value === chosen);
    // Before the list arrives, a chosen "Asia/Kuala_Lumpur" yields one item, labelled "Asia/Kuala
    // Lumpur". Once the list contains it, nothing is put in front, so it does not appear twice.
    // Only the label loses its underscores; the value keeps them for the record.
    return (isKnown ? known : [{ value: chosen }, ...known]).map(({ value }) => ({
      value,
      // Found by "kuala lumpur".
      label: value.replaceAll("_", " "),
    }));
  }, [zones, chosen]);
  return (
    <>
      <FormSelect
        name="timeZone"
        isRequired
        searchable
        items={items}
        label={t("TimeZone")}
        description={t("BusinessOperatingTimeZone")}
        placeholder="Asia/Kuala Lumpur"
        hotspot={<AnnotationHotspot annotationId="timeZone" />}
      />
      {hasFailed && <PartNotLoaded retry={retry} />}
    </>
  );
}
