/*
 * Shows the user's registered devices and lets this one be registered, tried out and given a
 * sound. The settings and this browser's registration come from separate hooks and are joined into
 * one list in which the current device is marked. The list decides what is drawn: with devices
 * there are rows, a test button and the sound switch; without this device among them there is a
 * prompt to register. The test button and the sound switch each run their own request and report
 * failures as global toasts.
 */
import { useMutation } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { logger } from "../../../core/logging/logger.ts";
import { callSendTestNotification } from "../../../core/notifications/notificationCalls.ts";
import {
  isNotificationSoundEnabled,
  NOTIFICATION_SOUND_KEY,
} from "../../../core/notifications/notificationSound.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { saveLocalItem } from "../../../core/storage/localItems.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ToggleRow } from "../../../design-system/choices/ToggleRow.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { ButtonsGroup } from "../../../design-system/overlays/ButtonsGroup.tsx";
import { createFailureToast } from "../../../design-system/toasts/createFailureToast.ts";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { toRegisteredDevices } from "../../records/registeredDevices.ts";
import { useNotificationSettings } from "../../records/useNotificationSettings.ts";
import { usePushRegistration } from "../../records/usePushRegistration.ts";
import styles from "./account.module.css";
import { RegisterDevicePrompt } from "./RegisterDevicePrompt.tsx";
import { RegisteredDeviceRow } from "./RegisteredDeviceRow.tsx";

/** The person's devices. What is done here is saved at once, apart from the form around it. */
export function PushNotificationsCard() {
  const { t } = useTranslation();
  const { isLargeScreen } = useTessaroScreenBreakpoint();
  // The registration hook is handed addOneSignalSubscription, so registering this device goes
  // through the same settings hook that the list is read from.
  const { notificationSettings: settings, addOneSignalSubscription, ...reading } = useNotificationSettings();
  const registration = usePushRegistration(addOneSignalSubscription);
  const devices = toRegisteredDevices(settings, registration.currentSubscriptionId);
  const hasDevices = devices.length > 0;
  // Entries under subscriptions count as old registrations; settings that are missing or have no
  // such entries count as none.
  const hasOldRegistrations = Object.keys(settings?.subscriptions ?? {}).length > 0;
  // The test button changes place with the screen: in the header when it is large, below the sound
  // switch otherwise. Reload is offered on large screens only.
  const headerAction = isLargeScreen && (
    <ButtonsGroup>
      <IconButton
        iconName="reload"
        buttonName={t("Reload")}
        $isLoading={reading.isNotificationSettingsFetching}
        onPress={() => void reading.refetchNotificationSettings()}
      />
      {hasDevices && <TestButton />}
    </ButtonsGroup>
  );
  // The prompt waits for isSubscriptionIdFetched, because until then this device cannot be told
  // from the others and a registered one would be asked to register for a moment. The migration
  // warning needs old registrations and an unset migratedToOneSignal; it does not look at the
  // device list, so it can stand beside one.
  return (
    <Card header={t("PushNotifications")} headerAction={headerAction}>
      <Stack>
        <ReadingFailure failure={reading.error} onRetry={reading.refetchNotificationSettings} />
        {hasDevices && (
          <>
            <div>
              <Text $preset="h5">{t("RegisteredDevices")}</Text>
              <ul className={styles.devices}>
                {devices.map((device) => (
                  <RegisteredDeviceRow key={device.id} device={device} />
                ))}
              </ul>
            </div>
            <NotificationSoundToggle />
            {!isLargeScreen && (
              <Stack className={styles.leading}>
                <TestButton />
              </Stack>
            )}
          </>
        )}
        {hasOldRegistrations && !settings?.migratedToOneSignal && (
          <Toast toastId="push-migration" variant="banner" color="warning" iconName="info" hideClose>
            {t("PushNotificationMigrationRequired")}
          </Toast>
        )}
        {registration.isSubscriptionIdFetched && !devices.some(({ isCurrentDevice }) => isCurrentDevice) && (
          <RegisterDevicePrompt
            hasOldWebPushSubscriptions={hasOldRegistrations}
            isLoading={registration.isLoading}
            onRegister={registration.requestRegisterNotification}
          />
        )}
      </Stack>
    </Card>
  );
}

function TestButton() {
  const { t } = useTranslation();
  const { businessId = "", userId = "" } = useAppContext().currUser ?? {};
  const addToast = useAppStore((state) => state.addGlobalToast);
  const { mutate, isPending } = useMutation({
    mutationFn: () => callSendTestNotification({ businessId, userId }),
    onSuccess: () =>
      addToast({
        toastId: createRandomId(),
        color: "success",
        iconName: "successful",
        title: t("TestNotificationSent"),
        children: t("TestNotificationSentDesc"),
      }),
    onError: (failure) => addToast(createFailureToast(failure)),
  });
  // A press while a test is being sent is ignored, so this button has one request running at a
  // time.
  return (
    <Button iconName="send" $isLoading={isPending} onPress={() => isPending || mutate()}>
      {t("TestNotification")}
    </Button>
  );
}

/** The device's own flag decides whether a sound plays; it follows what the switch shows. */
function NotificationSoundToggle() {
  const { t } = useTranslation();
  const { notificationSettings, setNotificationSound } = useNotificationSettings();
  const addToast = useAppStore((state) => state.addGlobalToast);
  // Taken once, when the switch is first drawn: the account's setting if it has one, otherwise
  // this device's flag. With ?? a stored false wins over a flag that is true. Later readings of
  // the settings do not move the switch.
  const [isOn, setOn] = useState(
    () => notificationSettings?.enableNotificationSound ?? isNotificationSoundEnabled(),
  );
  // Runs after the first drawing too, so the account's setting reaches the device without a press.
  useEffect(() => saveLocalItem(NOTIFICATION_SOUND_KEY, String(isOn)), [isOn]);

  // The switch moves first and the request follows. Say it is on and gets turned off: isOn becomes
  // false and the effect stores "false". If the request is refused, !isWanted gives true, the
  // effect stores "true" again and a toast tells of the failure. The flag is written by the effect
  // alone, so it cannot drift from the switch through this function.
  function turn(isWanted: boolean) {
    setOn(isWanted);
    setNotificationSound(isWanted).catch((failure) => {
      logger.error("[NotificationSound] Failed to update setting", failure);
      setOn(!isWanted);
      addToast(
        createFailureToast(failure, { title: t("Error"), additionalContext: t("FailedToUpdateSettings") }),
      );
    });
  }

  return (
    <ToggleRow
      label={t("PlayNotificationSound")}
      description={t("PlaySoundWhenAppIsActive")}
      isSelected={isOn}
      onChange={turn}
    />
  );
}
