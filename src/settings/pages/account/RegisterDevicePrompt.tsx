/*
 * Shows a short text with a button that asks the parent to register this device for push
 * notifications, then reports the outcome as a global toast. The parent owns both the registration
 * call and the loading flag, so the component keeps no state of its own. A press awaits
 * `onRegister`, and its three outcomes (true, false, rejection) lead to one toast apiece.
 */
import { useTranslation } from "react-i18next";
import { resolvePushAppId } from "../../../core/device/resolvePushAppId.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { createFailureToast } from "../../../design-system/toasts/createFailureToast.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./account.module.css";

export interface RegisterDevicePromptProps {
  hasOldWebPushSubscriptions: boolean;
  isLoading: boolean;
  /** Answers whether the device is registered now, or rejects with the reason. */
  onRegister(): Promise<boolean>;
}

export function RegisterDevicePrompt({
  hasOldWebPushSubscriptions,
  isLoading,
  onRegister,
}: RegisterDevicePromptProps) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  // An empty app id wins over `isLoading` in the label: the button then reads "PushNotSetUp" and
  // stays disabled.
  const isSetUp = resolvePushAppId() !== "";

  async function register() {
    const say = (toast: Omit<ToastItem, "toastId">) => addToast({ toastId: createRandomId(), ...toast });
    // Shared by both bad outcomes: the body of the toast when the answer is false, and the added
    // context when the call rejects.
    const failed = t("FailedToEnableNotifications");
    try {
      say(
        (await onRegister())
          ? {
              color: "success",
              iconName: "tick",
              title: t("NotificationEnabled"),
              children: t("YouWillNowReceiveNotifications"),
            }
          : { color: "danger", iconName: "info", title: t("Error"), children: failed },
      );
    } catch (failure) {
      // Catching here matters because the button discards the promise with `void`; a rejection of
      // `onRegister` would otherwise go unhandled and the member would see nothing.
      addToast(createFailureToast(failure, { title: t("Error"), additionalContext: failed }));
    }
  }

  const label = isLoading ? "EnablingNotifications" : "EnableNotificationOnThisDevice";
  return (
    <Stack $size="S_100" className={styles.leading}>
      <Text>
        {t(
          hasOldWebPushSubscriptions
            ? "EnableNewPushNotificationSystem"
            : "ThisDeviceIsNotRegisteredForPushNotification",
        )}
      </Text>
      <Button isDisabled={isLoading || !isSetUp} $isLoading={isLoading} onPress={() => void register()}>
        {t(isSetUp ? label : "PushNotSetUp")}
      </Button>
    </Stack>
  );
}
