/*
 * Builds the page for a branch's booking settings out of four cards that share one form. The
 * stored record is brought into the form's shape before it is shown, and again before changes are
 * applied and after they are saved, so the form works with a single shape throughout. The cards
 * know the form by field paths alone; the custom slots card appears and vanishes with the mode
 * chosen in the slots card.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import { getReminderOptions } from "../../../appointments/records/getReminderOptions.ts";
import { useBranchBookingSettings } from "../../../appointments/records/useBranchBookingSettings.ts";
import {
  getBookingSettingsPath,
  getBranchDetailsSettingsPath,
} from "../../../core/addresses/branchSettingsLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormRadioGroup } from "../../../design-system/forms/FormRadioGroup.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import type { FormEdit } from "../../../design-system/forms/useRecordForm.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { bookingSettingsSchema, toBookingSettings } from "../../records/bookingSettingsSchema.ts";
import { WEEK_JOIN } from "../../records/branchDetails.ts";
import { LinkedCardHeader } from "../../widgets/LinkedCardHeader.tsx";
import { SettingsFormPage } from "../../widgets/SettingsFormPage.tsx";
import type { SettingsBodyProps } from "../../widgets/settingsPage.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { WeeklyHoursField } from "../../widgets/WeeklyHoursField.tsx";
import { BookingSlotsCard } from "./BookingSlotsCard.tsx";

/**
 * The values are what the form stores; the labels are translation keys.
 */
const CONFIRMATIONS = [
  { value: "alwaysSend", i18nLabel: "AlwaysSend" },
  { value: "neverSend", i18nLabel: "NeverSend" },
  { value: "askEachTime", i18nLabel: "AskEachTime" },
];

const BYPASS_OPTIONS = [
  { value: "alwaysProceed", i18nLabel: "AlwaysProceed" },
  { value: "askEachTime", i18nLabel: "AskEachTime" },
];

/**
 * The form is a function declaration further down, which is hoisted and so can be used here
 * already.
 */
export const SettingsBookingsPage = settingsPage(ROUTES.SETTINGS_BOOKINGS, BookingSettingsForm);

function BookingSettingsForm({ branchId }: SettingsBodyProps) {
  const { t } = useTranslation();
  const { bookingSettings, error, refetch, updateBookingSettings } = useBranchBookingSettings({ branchId });

  // Passes a function rather than finished values, so the update is worked out from the stored
  // record it receives and not from the one the page was opened with.
  async function save({ changes }: FormEdit<Branch>) {
    // The order of the spread matters: the edited values come last and win. If just the default
    // reminder period was changed, the result holds that period plus the scheduling settings as
    // toBookingSettings gives them; if a scheduling option was changed, the edited scheduling
    // settings replace the first ones whole.
    const saved = await updateBookingSettings((stored) => {
      const settings = toBookingSettings(stored);
      // An option that an older record keeps at its top is stored in its proper place from now on.
      return { schedulingSettings: settings.schedulingSettings, ...changes(settings) };
    });
    // A falsy result is passed on as it is; a saved record goes back to the form in the same shape
    // as the document it started from.
    return saved && toBookingSettings(saved);
  }

  // Until the booking settings have arrived, document is undefined. The join for
  // customBookingSlots is nested under schedulingSettings because the week lies there in the
  // record.
  return (
    <SettingsFormPage<Branch>
      href={ROUTES.SETTINGS_BOOKINGS}
      title={t("Bookings")}
      header={{ description: t("BookingsSettingsDescription") }}
      document={bookingSettings && toBookingSettings(bookingSettings)}
      error={error}
      refetch={refetch}
      schema={bookingSettingsSchema}
      joins={{ schedulingSettings: { fields: { customBookingSlots: WEEK_JOIN } } }}
      save={save}
      alwaysNamesBranch
      hidesErrorsBanner
    >
      <BookingSlotsCard />
      <CustomSlotSettingsCard />
      <CustomerNotificationSettingsCard />
      <EventCreationWarningCard branchId={branchId} />
    </SettingsFormPage>
  );
}

/**
 * Follows the value in the form, not the stored one: choosing custom slots in the card above shows
 * this card at once, before anything is saved.
 */
function CustomSlotSettingsCard() {
  const { t } = useTranslation();
  const isCustom = useWatch({ name: "schedulingSettings.useCustomBookingSlots" });
  if (!isCustom) return null;
  return (
    <Card
      header={
        <LinkedCardHeader
          title={t("CustomSlotSettings")}
          i18nDescription="CustomSlotSettingsDesc"
          links={{ 1: ROUTES.SETTINGS_BRANCH }}
        />
      }
    >
      <WeeklyHoursField name="schedulingSettings.customBookingSlots" label={t("CustomSlots")} />
    </Card>
  );
}

/**
 * The two selects write to different levels of the record: the confirmation lies under
 * schedulingSettings, the reminder period at the top. The fallback P1D is an ISO duration of one
 * day.
 */
function CustomerNotificationSettingsCard() {
  const { t } = useTranslation();
  return (
    <Card
      header={
        <LinkedCardHeader
          title={t("CustomerNotificationSettings")}
          i18nDescription="CustomerNotificationSettingsDesc"
          links={{ 2: ROUTES.SETTINGS_COMMUNICATIONS }}
        />
      }
    >
      <Stack>
        <FormSelect
          name="schedulingSettings.alwaysSendBookingConfirmation"
          i18nName="SendBookingConfirmation"
          items={CONFIRMATIONS}
          label={t("SendBookingConfirmation")}
          description={t("SendBookingConfirmationDesc")}
        />
        <FormSelect
          name="defaultReminderPeriod"
          optional
          fallback="P1D"
          items={getReminderOptions({ t })}
          label={t("DefaultReminderPeriod")}
          description={t("DefaultReminderPeriodDesc")}
        />
      </Stack>
    </Card>
  );
}

/**
 * Needs the branch's id for its two links, which lead to settings of that same branch. The title
 * is used twice, as the heading and as the accessible name of the radio group, which has no
 * visible label of its own here.
 */
function EventCreationWarningCard({ branchId }: SettingsBodyProps) {
  const { t } = useTranslation();
  const title = t("EventCreationWarningSettings");
  const links = { 1: getBranchDetailsSettingsPath(branchId), 2: getBookingSettingsPath(branchId) };
  return (
    <Card header={<LinkedCardHeader title={title} i18nDescription="BypassWarningDesc" links={links} />}>
      <FormRadioGroup
        name="schedulingSettings.bypassWarningOption"
        i18nName="EventCreationWarningSettings"
        aria-label={title}
        items={BYPASS_OPTIONS}
      />
    </Card>
  );
}
