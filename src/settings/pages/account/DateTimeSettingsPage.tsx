/*
 * Lets a user choose the first day of the week and the clock format, and shows the time zone for
 * reading only. Two copies of the choice are in play: the device's, held by useTimeZone, feeds the
 * form, and the stored one, from useTimeDateSettings, is written over it by an effect. A save goes
 * first to the device and then to the service, so a refused save leaves the device on the new
 * choice.
 */
import { useEffect } from "react";
import { Trans, useTranslation } from "react-i18next";
import * as z from "zod/mini";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import type { CalendarPreferences } from "../../../core/time/calendarPreferences.ts";
import { formatUtcOffsetLabel } from "../../../core/time/timeTexts.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { ArrowLink } from "../../../design-system/links/ArrowLink.tsx";
import { toCalendarPreferences, useTimeDateSettings } from "../../records/useTimeDateSettings.ts";
import { SettingsFormPage } from "../../widgets/SettingsFormPage.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";

const HREF = ROUTES.SETTINGS_ACCOUNT_DATE_TIME;

const WEEK_DAYS = ["Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"] as const;
/**
 * The index is the value kept as startsAt, so Sunday is 0 and Saturday is 6. Moving a day in the
 * list would give numbers already stored another meaning.
 */
const WEEK_START_OPTIONS = WEEK_DAYS.map((i18nLabel, value) => ({ i18nLabel, value }));
const TIME_FORMAT_OPTIONS = [
  { value: "12", i18nLabel: "12Hour" },
  { value: "24", i18nLabel: "24Hour" },
];

/**
 * Both fields are selects with fixed options, so no value is checked; a loose object also lets
 * through keys it does not name.
 */
const ANY_VALUES = z.looseObject({});

export const DateTimeSettingsPage = settingsPage(HREF, DateTimeSettings);

/** The form shows the device's copy, which the stored one replaces when it arrives. */
function DateTimeSettings() {
  const { t } = useTranslation();
  const { timeZone, calendarSettings, setCalendarSettings } = useTimeZone();
  const { timeDateSettings, updateTimeDateSettings } = useTimeDateSettings();
  // As long as there are no stored settings to copy, the device's own choice stays in the form.
  useEffect(() => {
    if (timeDateSettings) setCalendarSettings(timeDateSettings);
  }, [timeDateSettings, setCalendarSettings]);

  return (
    <SettingsFormPage<CalendarPreferences>
      href={HREF}
      title={t("DateTime")}
      crumb={t("DateTime")}
      formName={t("DateTimeSettings")}
      document={toCalendarPreferences(calendarSettings)}
      schema={ANY_VALUES}
      save={async ({ values }) => {
        // Every screen of this device follows before the service has answered.
        setCalendarSettings(values);
        // Waiting here lets a refusal reach the form page as a failed save; the values are
        // returned only after success.
        await updateTimeDateSettings(values);
        return values;
      }}
    >
      <Card>
        <Stack>
          <TextField
            fullWidth
            isReadOnly
            label={t("DisplayedTimeZone")}
            value={`${timeZone} (${formatUtcOffsetLabel(timeZone)})`}
            description={
              <Trans
                i18nKey="TimezoneDefinedAtBusinessLevelWithLink"
                components={{ 1: <ArrowLink inline size="small" href={ROUTES.SETTINGS_BUSINESS_GENERAL} /> }}
              />
            }
          />
          <FormSelect name="startsAt" label={t("DisplayedWeekFirstDay")} items={WEEK_START_OPTIONS} />
          <FormSelect name="timeFormat" label={t("TimeFormat")} items={TIME_FORMAT_OPTIONS} />
        </Stack>
      </Card>
    </SettingsFormPage>
  );
}
