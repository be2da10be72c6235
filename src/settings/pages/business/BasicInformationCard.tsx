/*
 * Draws the card with the logo, name, shortcode and website of the business form. The fields are
 * bound by name to the form around the card, which holds the values and does the saving. Only the
 * shortcode does more: once typing pauses, it asks whether the code is in use and shows the answer
 * as an error of the field.
 */
import { useQuery } from "@tanstack/react-query";
import { useEffect } from "react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { PictureCard } from "../../../design-system/forms/PictureCard.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { useDebouncedValue } from "../../../design-system/search/useDebouncedValue.ts";
import type { BusinessGeneral } from "../../records/businessGeneralSchema.ts";
import { findLogoFault, SHORTCODE_PATTERN } from "../../records/businessGeneralSchema.ts";
import { shortcodeQuery } from "../../records/shortcodeQuery.ts";
import { AnnotationHotspot } from "../../widgets/tour/AnnotationHotspot.tsx";

export function BasicInformationCard() {
  const { t } = useTranslation();
  // The logo has two form fields: businessLogoUrl for the stored address and businessLogo for a
  // newly picked file. The page's PICTURES joins the same two names for the upload, so a rename
  // has to be made in both places.
  return (
    <PictureCard
      header={t("BasicInformation")}
      label={t("AddBusinessLogo")}
      description={t("BusinessLogoSizeRestriction")}
      name="businessLogoUrl"
      pickedName="businessLogo"
      findFault={findLogoFault}
    >
      <FormTextField
        name="name"
        isRequired
        label={t("BusinessName")}
        description={t("BusinessNameDescription")}
        placeholder={t("TheFabulousSalon")}
        hotspot={<AnnotationHotspot annotationId="name" />}
      />
      <ShortcodeField />
      <FormTextField
        name="website"
        optional
        label={t("Website")}
        description={t("BusinessWebsiteDescription")}
        placeholder="https://www.thefabsalon.example"
      />
    </PictureCard>
  );
}

/** Says while it is typed that another business has it. What the schema finds goes first. */
function ShortcodeField() {
  const { t } = useTranslation();
  const businessId = useAppContext().business?.businessId;
  const { setFocus } = useFormContext();
  const { value = "", errorMessage, ...field } = useField<BusinessGeneral, "shortcode">("shortcode");
  const settled = useDebouncedValue(value);
  // Text that breaks the pattern, an empty one included, is never looked up; the schema already
  // has an error for it.
  const lookup = useQuery({
    ...shortcodeQuery(businessId, settled),
    enabled: SHORTCODE_PATTERN.test(settled),
  });
  // The answer belongs to the settled text, which lags behind the typing. After "orvella" is found
  // taken and an "s" is added, the old answer is still here for a moment; the comparison keeps it
  // from marking "orvellas". While the lookup is loading its data is undefined, which does not
  // count as taken.
  const isTaken = settled === value && lookup.data === true;
  // Runs when the verdict changes, not on each render, so the focus is not pulled back while the
  // user works elsewhere.
  useEffect(() => {
    if (isTaken) setFocus("shortcode");
  }, [isTaken, setFocus]);
  return (
    <TextField
      {...field}
      value={value}
      fullWidth
      isRequired
      autoComplete="off"
      label={t("ShortCode")}
      description={t("UniqueShortCodeForYourBusiness")}
      placeholder="thefabsalon"
      hotspot={<AnnotationHotspot annotationId="shortcode" />}
      errorMessage={errorMessage ?? (isTaken ? t("shortcodeDuplicatedError") : undefined)}
    />
  );
}
