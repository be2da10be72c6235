/*
 * Follows the link between a device and a person through registration, sign-out, a new sign-in and
 * the loss of membership. A pretend push service stands for the device, and tests read its state
 * directly. Desk is a small signed-in page with PushMessages and a button to log out, and work
 * signs somebody in and draws it. A linked device is opted in under an id made of the business and
 * the person.
 */
import { Route } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { useAuthStore } from "../../../core/auth/AuthContext.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { signOut } from "../../../core/identity/identityClient.ts";
import { callSetNotificationSettings } from "../../../settings/records/notificationSettingsCalls.ts";
import { registerDeviceForPush } from "../../../settings/records/pushRegistration.ts";
import { drawInSession } from "../../../testing/drawInSession.tsx";
import { pretendPushService } from "../../../testing/pretendPushService.ts";
import {
  answerInstead,
  clearDevice,
  SALON,
  signIn,
  startDashboard,
} from "../../../testing/sessionTestTools.tsx";
import { PushMessages } from "./PushMessages.tsx";
import { unlinkAbsentPerson } from "./unlinkAbsentPerson.ts";
import { usePushLink } from "./usePushLink.ts";

beforeEach(async () => {
  await clearDevice();
  vi.spyOn(SETTINGS, "pushDevelopmentAppId", "get").mockReturnValue("app");
});

/** Registers the desk's device for the owner. */
async function registerDesk() {
  // The push service has to give the device its id first, since the person's settings then record
  // that id.
  const registration = await registerDeviceForPush(SALON, "aisyah");
  // Stops here with the real reason, before a missing link puzzles the checks further down.
  if (!registration.success) throw new Error(registration.error);
  const { oneSignalUserId } = registration;
  const person = { businessId: SALON, userId: "aisyah" };
  await callSetNotificationSettings(person, { oneSignalUserId, oneSignalEnabled: true }, "desk");
}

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
  await registerDesk();
  expect(device).toMatchObject({ isOptedIn: true, externalId: `${SALON}-aisyah` });

  await first.press("Log out");
  await expect.poll(() => device).toMatchObject({ isOptedIn: false, externalId: "" });
  // Taken down so that the next person starts with a page of their own.
  await first.unmount();

  const second = await work("jiahui");
  await expect.element(second.getByRole("button")).toBeVisible();
  await second.press("Log out");
  // Waits until the sign-out has gone through, so that the device is not looked at too early.
  await expect.element(second.getByRole("button")).not.toBeInTheDocument();
  // This person never registered the device, so neither signing in nor signing out may opt it in.
  expect(device.isOptedIn).toBe(false);
  await second.unmount();

  // Nothing is registered again: the record from the first time is enough to link the device.
  await work("aisyah");
  await expect.poll(() => device).toMatchObject({ isOptedIn: true, externalId: `${SALON}-aisyah` });
});

test("whoever is not a member any more gets nothing on this device", async () => {
  const device = pretendPushService();
  await signIn("aisyah");
  // Runs the hook by itself, as no page is needed for this.
  const { queryClient } = await startDashboard(usePushLink);
  await registerDesk();
  // An empty result means that no membership is left. It has to be in place before the session is
  // invalidated, which makes the dashboard ask again.
  answerInstead("/initial", async () => Response.json({ result: [] }));
  await queryClient.invalidateQueries({ queryKey: QUERY_KEYS.session.all });
  await expect.poll(() => device).toMatchObject({ isOptedIn: false, externalId: "" });
});

test("a page that was closed before the push service knew of the sign-out tells it at the next start", async () => {
  const device = pretendPushService();
  await signIn("aisyah");
  await registerDesk();
  // Changes nothing while the person is still signed in.
  await unlinkAbsentPerson();
  expect(device.isOptedIn).toBe(true);
  // No page is drawn here that could pass the sign-out on to the push service, so that is left to
  // the next call of unlinkAbsentPerson.
  await signOut();
  await unlinkAbsentPerson();
  expect(device).toMatchObject({ isOptedIn: false, externalId: "" });
});
