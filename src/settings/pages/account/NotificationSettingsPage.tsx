/*
 * Draws the notification settings as one form made of three cards: push, email and a table of
 * events by channel. The stored settings are completed before they reach the form, and so is the
 * answer to a save, so both have the same shape. Email and event switches bind to form fields by
 * name and wait for Save, while the push card does its own saving. The email toggle ties the cards
 * together: it shows the address field, makes its content subject to checking and unlocks the
 * email column.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import {
  NOTIFICATION_EVENT_TYPE,
  type NotificationSettings,
} from "../../../../contracts/records/NotificationSettings.ts";
import { isEmailAddress } from "../../../../rules/isEmailAddress.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ToggleButton } from "../../../design-system/choices/ToggleButton.tsx";
import { ToggleRow } from "../../../design-system/choices/ToggleRow.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import {
  completeNotificationSettings,
  useNotificationSettings,
} from "../../records/useNotificationSettings.ts";
import { SettingsFormPage } from "../../widgets/SettingsFormPage.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import styles from "./account.module.css";
import { PushNotificationsCard } from "./PushNotificationsCard.tsx";

const HREF = ROUTES.SETTINGS_ACCOUNT_NOTIFICATIONS;

/** One or more, set apart as people do it. */
const areEmailAddresses = (text: string) =>
  text
    .trim()
    .split(/[\s,;，；、]+/)
    .every(isEmailAddress);

/**
 * The address is checked only while emails are on; otherwise its field is not drawn and an error
 * there could not be seen. A run of separators counts as one, so "one; two" gives two pieces, and
 * a single bad piece fails the whole text. A comma at the end leaves an empty last piece, which is
 * checked too. The path puts the message at the address field.
 */
const notificationsSchema = z
  .looseObject({
    emailNotification: z.optional(z.boolean()),
    emailNotificationAddress: z.optional(z.string()),
  })
  .check(
    z.refine(
      ({ emailNotification, emailNotificationAddress = "" }) =>
        !emailNotification || areEmailAddresses(emailNotificationAddress),
      { error: "InvalidEmail", path: ["emailNotificationAddress"] },
    ),
  );

export const NotificationSettingsPage = settingsPage(HREF, Notifications);

function Notifications() {
  const { t } = useTranslation();
  const { currUser } = useAppContext();
  // As long as stored is undefined the form gets no document, which keeps Save away until a
  // reading has worked.
  const {
    notificationSettings: stored,
    error,
    refetchNotificationSettings,
    updateNotificationSettings,
  } = useNotificationSettings();
  // Saving passes on the changed fields alone, because the push card may have stored newer values
  // for other settings while this form was open.
  return (
    <SettingsFormPage<NotificationSettings>
      href={HREF}
      title={t("Notifications")}
      crumb={t("Notifications")}
      formName={t("NotificationSettings")}
      document={stored === undefined ? undefined : completeNotificationSettings(stored, currUser)}
      error={error}
      refetch={refetchNotificationSettings}
      schema={notificationsSchema}
      save={async ({ changes }) =>
        completeNotificationSettings(await updateNotificationSettings(changes), currUser)
      }
    >
      <PushNotificationsCard />
      <EmailNotificationsCard />
      <NotificationPreferencesCard />
    </SettingsFormPage>
  );
}

function EmailNotificationsCard() {
  const { t } = useTranslation();
  // A missing setting counts as off. The address field depends on the form's current value, so it
  // appears with the toggle and not after a save.
  const { value = false, onChange } = useField<NotificationSettings, "emailNotification">(
    "emailNotification",
  );
  return (
    <Card header={t("EmailNotifications")}>
      <Stack>
        <ToggleRow label={t("EnableEmailNotification")} isSelected={value} onChange={onChange} />
        {value && (
          <FormTextField
            isMultiline
            name="emailNotificationAddress"
            label={t("EmailAddress")}
            placeholder="name@example.com"
          />
        )}
      </Stack>
    </Card>
  );
}

/**
 * Sets the order of the columns in head and body alike. Each name is also part of a field path and
 * of a translation key, so renaming one changes where its switches read and write.
 */
const CHANNELS = ["push", "email"] as const;

function NotificationPreferencesCard() {
  const { t } = useTranslation();
  // Watching the form value makes the email column lock and unlock as the toggle moves, before
  // anything is saved. Undefined locks it as well.
  const sendsEmails = useWatch<NotificationSettings, "emailNotification">({ name: "emailNotification" });
  return (
    <Card
      header={
        <SectionHeader description={t("notification_pref_scope_info")}>
          {t("notification_pref_title")}
        </SectionHeader>
      }
    >
      <table className={styles.events}>
        <thead>
          <tr>
            {(["event", ...CHANNELS] as const).map((column) => (
              <th key={column} scope="col">
                <Text $colorTheme="subtle">{t(`notification_pref_${column}`)}</Text>
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {NOTIFICATION_EVENT_TYPE.map((event) => (
            <tr key={event}>
              <th scope="row">
                <Text>{t(`notification_pref_${event}`)}</Text>
              </th>
              {CHANNELS.map((channel) => (
                <td key={channel}>
                  <ChannelSwitch
                    event={event}
                    channel={channel}
                    isDisabled={channel === "email" && !sendsEmails}
                  />
                </td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </Card>
  );
}

interface ChannelSwitchProps {
  event: NOTIFICATION_EVENT_TYPE;
  channel: (typeof CHANNELS)[number];
  isDisabled: boolean;
}

function ChannelSwitch({ event, channel, isDisabled }: ChannelSwitchProps) {
  const { t } = useTranslation();
  // Event and channel become a path, such as preferences.NEW_BOOKING.push. A missing value shows
  // as on, since undefined !== false is true; only an explicit false turns the switch off.
  // Disabling a switch does not touch its value, so the email choices are still there when emails
  // are turned on again.
  const { value, onChange } = useField<NotificationSettings>(`preferences.${event}.${channel}`);
  return (
    <ToggleButton
      aria-label={`${t(`notification_pref_${event}`)} - ${t(`notification_pref_${channel}`)}`}
      isSelected={value !== false}
      isDisabled={isDisabled}
      onChange={onChange}
    />
  );
}
