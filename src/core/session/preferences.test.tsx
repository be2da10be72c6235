/*
 * Checks how the language and calendar preferences of a device are merged with the copy kept by
 * the services. Each test prepares the two sides, through localStorage or the sign-in page for the
 * device and saveElsewhere for another device, then starts the dashboard and waits until both
 * agree. The last two tests look at the delayed save: that it gathers quick changes, and that
 * signing out does not lose it. clearDevice runs before each test, as they share one localStorage
 * and one i18next.
 */
import i18next from "i18next";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { pretendPhoneShell } from "../../testing/pretendPhoneShell.ts";
import {
  answerInstead,
  clearDevice,
  SALON,
  signIn,
  startDashboard,
} from "../../testing/sessionTestTools.tsx";
import { switchLanguage } from "../preferences/switchLanguage.ts";
import { callGetUserSetting, callPutUserSetting } from "../preferences/userSettings.ts";
import { SERVER_COPY_KEY } from "../storage/SERVER_COPY_KEY.ts";

beforeEach(clearDevice);
// One test fakes the timers, and they must be real again for the next one even if it fails
// halfway.
afterEach(() => void vi.useRealTimers());

const addressOf = (userId: string) => ({ businessId: SALON, userId, settingId: "DEVICE_PREFS" }) as const;
const readSaved = (userId: string) => callGetUserSetting(addressOf(userId));
/**
 * Writes straight to the services, past the page, as another device of the same person would.
 */
const saveElsewhere = (userId: string, input: object) => callPutUserSetting({ ...addressOf(userId), input });

const DAY = { selectedView: "DAY" };

test("a newer copy from the services changes the interface, and the calendar of this device stays", async () => {
  await signIn("arvin");
  await saveElsewhere("arvin", { locale: "ms-MY", updatedAt: 200 });
  const local = { locale: "en", calendarStorage: DAY, updatedAt: 100 };
  localStorage.setItem("orvella-device-prefs", JSON.stringify(local));
  const page = await startDashboard();
  // The copy from the services is newer, 200 against 100, so its language and time win. It has no
  // calendar, and the local one stays.
  const merged = { ...local, locale: "ms-MY", updatedAt: 200 };
  await expect.poll(() => page.context.devicePreferences).toEqual(merged);
  await expect.poll(() => i18next.language).toBe("ms-MY");
  // The value is stored as JSON, hence the quotes inside the string.
  expect(localStorage.getItem("orvella-locale-preferences")).toBe('"ms-MY"');
});

test("a language picked on the sign-in page is not undone by the services, but saved there", async () => {
  const signedOut = await startDashboard();
  await signedOut.act(() => switchLanguage("zh-CN"));
  // The first page has to be gone before the sign-in, so that the choice of language reaches the
  // second page through what the device has kept.
  await signedOut.unmount();
  await signIn("linh");
  await saveElsewhere("linh", { locale: "ms-MY", calendarStorage: DAY, updatedAt: 200 });
  await startDashboard();
  // The language comes from the device and the calendar from the services: neither side may
  // overwrite the other as a whole.
  const saved = { locale: "zh-CN", calendarStorage: DAY };
  // Two seconds of the wait are the pause before a save.
  await expect.poll(() => readSaved("linh"), { timeout: 15_000 }).toMatchObject(saved);
  expect(i18next.language).toBe("zh-CN");
});

test("the first change of the calendar leaves the device in its language", async () => {
  localStorage.setItem("orvella-locale-preferences", '"zh-CN"');
  await i18next.changeLanguage("zh-CN");
  const page = await startDashboard();
  await page.act(() => page.context.updateDevicePreferences({ calendarStorage: DAY }));
  // The change names the calendar alone. The language must be filled in from the device, not from
  // a default.
  expect(page.context.devicePreferences).toMatchObject({ locale: "zh-CN", calendarStorage: DAY });
  expect(i18next.language).toBe("zh-CN");
});

test("a change of the calendar leaves the language that was chosen on another device, and brings it along", async () => {
  await signIn("arvin");
  await saveElsewhere("arvin", { locale: "en", updatedAt: 9e9 });
  const page = await startDashboard();
  // The page must have taken over the first copy before the second is written. Otherwise it could
  // load the newer language at its start, and the save would have nothing to find out.
  await expect.poll(() => page.context.devicePreferences.updatedAt).toBe(9e9);
  // Newer than what the page knows by 5, and the page is not told. It can learn of it when it
  // reads the stored copy before its own save.
  await saveElsewhere("arvin", { locale: "zh-CN", updatedAt: 9e9 + 5 });
  await page.act(() => page.context.updateDevicePreferences({ calendarStorage: DAY }));
  const saved = { locale: "zh-CN", calendarStorage: DAY };
  await expect.poll(() => readSaved("arvin"), { timeout: 15_000 }).toMatchObject(saved);
  await expect.poll(() => i18next.language).toBe("zh-CN");
  expect(page.context.devicePreferences).toMatchObject(saved);
});

test("three changes within a moment are saved once", async () => {
  await signIn("meifong");
  const page = await startDashboard();
  await page.toHave(SALON, "bangsar");
  // Loads from the start must be over, so that they do not mix with the calls counted below.
  await expect.poll(() => page.queryClient.isFetching()).toBe(0);
  const calls = answerInstead("/s/DEVICE_PREFS", async () => Response.json({ locale: "en", updatedAt: 9e9 }));
  // Just these two are faked: the pause before a save is moved by hand, while Date runs on.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  for (const selectedView of ["MONTH", "WEEK", "DAY"]) {
    await page.act(() => page.context.updateDevicePreferences({ calendarStorage: { selectedView } }));
    // The changes come at 0, 700 and 1400 ms, and the loop ends at 2100 ms. A pause of two seconds
    // that did not start again with each change would have run out by then.
    await vi.advanceTimersByTimeAsync(700);
  }
  // Now 700 + 1200 = 1900 ms have passed since the last change, just short of the pause. The 200
  // ms further down carry it over the two seconds.
  await vi.advanceTimersByTimeAsync(1200);
  expect(calls).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(200);
  // What is stored is read first.
  await expect.poll(() => calls.mock.calls.length).toBe(2);
  // Leaves time for a second save, which must not come.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(calls).toHaveBeenCalledTimes(2);
  expect(page.context.devicePreferences.calendarStorage).toEqual(DAY);
});

test("signing out sends what waits and leaves no data behind, though the identity provider fails", async () => {
  const shell = pretendPhoneShell();
  try {
    await signIn("kavitha");
    const page = await startDashboard();
    await page.toHave(SALON, "bangsar");
    await expect.poll(() => page.queryClient.isFetching()).toBe(0);
    await page.pickBranch("gurney");
    // The branch must have reached the phone's store first, or its absence at the end would prove
    // nothing.
    await expect.poll(() => shell.stored.get("app-persistent-store")).toContain("gurney");
    // This change is still waiting for its pause when the sign-out begins, so the sign-out itself
    // has to send it.
    await page.act(() => page.context.updateDevicePreferences({ calendarStorage: DAY }));
    answerInstead("/identity", () => Promise.reject(new TypeError("Failed to fetch")));
    await page.act(() => page.auth.authStore.getState().onSignOutClicked());
    // A screen that is still there may change the store, but nothing of it is kept.
    await page.act(() => page.state.onIsSideNavOpenUpdated(true));
    page.queryClient.setQueryData(["next"], "visitor");
    // Once the new entry is in the stored copy, the writing after the sign-out has taken place,
    // and the search for leftovers does not come too early.
    await expect.poll(() => localStorage.getItem(SERVER_COPY_KEY), { timeout: 5000 }).toContain("visitor");
    const left = JSON.stringify([{ ...localStorage }, ...shell.stored]);
    expect(left).not.toMatch(/seri-melati|gurney|DAY/);
    // The identity provider must answer again before the next sign-in.
    vi.restoreAllMocks();
    await signIn("kavitha");
    expect(await readSaved("kavitha")).toMatchObject({ calendarStorage: DAY });
  } finally {
    // Stands in finally so that a failed check does not leave the pretended phone to later tests.
    shell.leave();
  }
});
