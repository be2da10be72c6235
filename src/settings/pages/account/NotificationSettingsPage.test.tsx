/*
 * Runs the notification settings page in a browser against a pretended push service and checks
 * what ends up on the device, in the stored settings and on screen. Two ways of saving meet here:
 * device registration and the sound switch store at once, while the event switches and email
 * fields wait for Save. Single requests are made to fail to show that a refusal leaves the earlier
 * state in place. Each test starts from a cleared device, and a fault has to be set before the
 * press or drawing that is to run into it.
 */
import { Route } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { isNotificationSoundEnabled } from "../../../core/notifications/notificationSound.ts";
import { causeFault } from "../../../testing/causeFault.ts";
import { drawInSession } from "../../../testing/drawInSession.tsx";
import { pretendPushService } from "../../../testing/pretendPushService.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { callGetNotificationSettings } from "../../records/notificationSettingsCalls.ts";
import { NotificationSettingsPage } from "./NotificationSettingsPage.tsx";

let device: ReturnType<typeof pretendPushService>;

beforeEach(async () => {
  await page.viewport(1440, 1400);
  await clearDevice();
  // The id is read through a getter, so the spy replaces the getter and not a plain value.
  vi.spyOn(SETTINGS, "pushDevelopmentAppId", "get").mockReturnValue("app");
  device = pretendPushService();
});

async function open(userId: string) {
  await signIn(userId);
  return drawInSession(<Route index element={<NotificationSettingsPage />} />);
}

/**
 * Refuses a single matching request, so the same press repeated afterwards goes through. The
 * default path serves both reading and writing the settings.
 */
const refuseOnce = (method: string, path = "/notification/settings") =>
  causeFault({ method, path, kind: "refuse", status: 409, body: { message: "Not today" }, times: 1 });
const button = (name: string) => page.getByRole("button", { name, exact: true });

test("this device is registered and removed while others stay, and a refusal changes nothing", async () => {
  const { getByText, getByRole, press, toasts } = await open("aisyah");
  await refuseOnce("PUT");
  await press("Enable notification on this device");
  await expect.poll(() => toasts).toEqual(["danger: Error"]);
  await press("Enable notification on this device");
  await expect.element(getByText("This Device", { exact: true })).toBeVisible();
  expect(device).toMatchObject({ isOptedIn: true, externalId: `${SALON}-aisyah` });

  await press("Remove Mac (Browser)");
  await expect.element(getByText("Mac (Browser)")).not.toBeInTheDocument();
  await refuseOnce("PUT");
  await press("Remove Web Browser");
  await expect.poll(() => toasts).toHaveLength(3);
  // The refused removal has to leave the browser opted in, or the list would name a device that no
  // longer receives anything.
  expect(device.isOptedIn).toBe(true);
  await press("Remove Web Browser");
  await expect.poll(() => device).toMatchObject({ isOptedIn: false, externalId: "" });

  // The whole document still names the registration.
  await press("Save");
  await expect.poll(() => toasts.at(-1)).toBe("success: Notification settings saved");
  expect(getByRole("listitem").filter({ hasText: "Last active" }).elements()).toHaveLength(1);
});

test("the sound and the test tell their failures, and leave what is not saved yet", async () => {
  const { press, toasts } = await open("aisyah");
  // Stays unsaved until the Save further down, which shows whether the failures and the sound
  // switch's own saving leave the form alone.
  await press("New booking - Push");
  await refuseOnce("POST", "/notification/test");
  await press("Test notification");
  await refuseOnce("PUT");
  await press("Play notification sound");
  // Only the part before the first colon is compared, so "danger: Error" counts as "danger".
  await expect.poll(() => toasts.map((toast) => toast.split(":")[0])).toEqual(["danger", "danger"]);
  // The switch goes off at the press and back on after the refusal. The flag is written in an
  // effect after that, hence the polling.
  await expect.poll(isNotificationSoundEnabled).toBe(true);

  await press("Play notification sound");
  const read = () => callGetNotificationSettings({ businessId: SALON, userId: "aisyah" });
  await expect.poll(read).toMatchObject({ enableNotificationSound: false });
  expect(isNotificationSoundEnabled()).toBe(false);
  await press("Save");
  // The false for NEW_BOOKING comes from the switch pressed at the start, and the sound stays off
  // although the form was opened while it was still on.
  await expect.poll(read).toMatchObject({
    enableNotificationSound: false,
    preferences: { NEW_BOOKING: { push: false, email: true }, BOOKING_REJECTED: { push: true, email: true } },
  });
});

test("nothing can be saved before the reading has worked; a first save stores the defaults that show", async () => {
  await refuseOnce("GET");
  const { getByText, getByRole, press } = await open("hafiz");
  await expect.element(getByText("Not today")).toBeVisible();
  // A form drawn without the stored settings could write over them, so Save is absent until a
  // reading has worked.
  expect(button("Save").query()).toBeNull();
  await press("Try again");
  await expect.element(button("New booking - Email")).toBeDisabled();
  await press("Enable email notification");
  await expect.element(button("New booking - Email")).toBeEnabled();
  const address = getByRole("textbox", { name: "Email Address" });
  // Commas and spaces both separate, so this text gives four pieces, and the last three are not
  // email addresses.
  await address.fill("hafiz@orvella.example, not an address");
  await press("Save");
  await expect.element(address).toHaveAccessibleDescription("Invalid email");
  await address.fill("hafiz@orvella.example, desk@orvella.example");
  await press("Save");
  await expect
    .poll(() => callGetNotificationSettings({ businessId: SALON, userId: "hafiz" }))
    .toMatchObject({
      emailNotification: true,
      emailNotificationAddress: "hafiz@orvella.example, desk@orvella.example",
    });
});
