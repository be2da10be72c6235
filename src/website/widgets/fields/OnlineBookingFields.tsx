/*
 * Edits the switch that turns online booking off and the settings that depend on it. The switch is
 * watched in the form, so a change draws the fields again. While booking is off, the catalogue
 * checkbox can be used and the rules for bookings are hidden; while it is on, that checkbox is
 * disabled and the rules appear.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DurationPicker } from "../../../design-system/dates/DurationPicker.tsx";
import { FormCheckbox } from "../../../design-system/forms/FormCheckbox.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { DIALLING_CODES } from "../../../design-system/phone/DIALLING_CODES.ts";
import { fieldAt, type SettingsPathProps } from "./fieldPath.ts";

/** Whether customers can book online, and the rules that hold for all bookings. */
export function OnlineBookingFields({ path }: SettingsPathProps) {
  const { t } = useTranslation();
  // Only a strict `true` counts as closed, so a form that has no value yet shows the booking
  // rules.
  const isClosed = useWatch({ name: fieldAt(path, "disable_self_booking") }) === true;
  return (
    <Stack>
      <FormCheckbox name={fieldAt(path, "disable_self_booking")} description={t("DisableOnlineBookingDesc")}>
        {t("DisableOnlineBooking")}
      </FormCheckbox>
      <FormCheckbox
        name={fieldAt(path, "show_catalogue")}
        description={t("DisplayCatalogueDesc")}
        isDisabled={!isClosed}
      >
        {t("DisplayCatalogue")}
      </FormCheckbox>
      {!isClosed && (
        <>
          <FormCheckbox name={fieldAt(path, "multi_service")} description={t("EnableMultipleServicesDesc")}>
            {t("EnableMultipleServices")}
          </FormCheckbox>
          <CancelDurationField path={path} />
          <FormSelect
            name={fieldAt(path, "default_countryCode")}
            i18nName="DefaultCountryCode"
            label={t("DefaultCountryCode")}
            placeholder={t("DefaultCountryCode")}
            items={DIALLING_CODES}
            searchable
            optional
          />
        </>
      )}
    </Stack>
  );
}

/**
 * Binds the picker to `cancel_duration` by hand, since it works with a value and a handler. The
 * duration may be left out, and no ready items are given to the picker.
 */
function CancelDurationField({ path }: SettingsPathProps) {
  const { t } = useTranslation();
  const { value, onChange, errorMessage } = useField<Record<string, string | undefined>>(
    fieldAt(path, "cancel_duration"),
    "CancelDuration",
  );
  return (
    <DurationPicker
      label={t("CancelDuration")}
      optional
      items={[]}
      value={value}
      onChange={onChange}
      errorMessage={errorMessage}
    />
  );
}
