import { Route } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { useAuthStore } from "../../../core/auth/AuthContext.ts";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { callSetNotificationSettings } from "../../../settings/records/notificationSettingsCalls.ts";
import { registerDeviceForPush } from "../../../settings/records/pushRegistration.ts";
import { drawInSession } from "../../../testing/drawInSession.tsx";
import { pretendPushService } from "../../../testing/pretendPushService.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { PushMessages } from "./PushMessages.tsx";

beforeEach(async () => {
  await clearDevice();
  vi.spyOn(SETTINGS, "pushDevelopmentAppId", "get").mockReturnValue("app");
});

function Desk() {
  const signOut = useAuthStore((state) => state.onSignOutClicked);
  return (
    <>
      <PushMessages />
      <button type="button" onClick={() => void signOut()}>
        Log out
      </button>
    </>
  );
}

async function work(userId: string) {
  await signIn(userId);
  return drawInSession(<Route index element={<Desk />} />);
}

test("a shared device tells of bookings only whoever is signed in and has registered it", async () => {
  const device = pretendPushService();
  const first = await work("aisyah");
  await expect.element(first.getByRole("button")).toBeVisible();
  const registration = await registerDeviceForPush(SALON, "aisyah");
  if (!registration.success) throw new Error(registration.error);
  const { oneSignalUserId } = registration;
  const person = { businessId: SALON, userId: "aisyah" };
  await callSetNotificationSettings(person, { oneSignalUserId, oneSignalEnabled: true }, "desk");
  expect(device).toMatchObject({ isOptedIn: true, externalId: `${SALON}-aisyah` });

  await first.press("Log out");
  await expect.poll(() => device).toMatchObject({ isOptedIn: false, externalId: "" });
  await first.unmount();

  const second = await work("jiahui");
  await expect.element(second.getByRole("button")).toBeVisible();
  await second.press("Log out");
  await expect.element(second.getByRole("button")).not.toBeInTheDocument();
  expect(device.isOptedIn).toBe(false);
  await second.unmount();

  await work("aisyah");
  await expect.poll(() => device).toMatchObject({ isOptedIn: true, externalId: `${SALON}-aisyah` });
});
