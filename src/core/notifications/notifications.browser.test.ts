/*
 * Runs the notification calls, the reading of push messages and the sound in a browser. A session
 * is put into local storage before each test and cleared after it, together with the sound setting
 * and the spies. The test of the marks sends real calls one after another and reads the list again
 * after each change, so its steps depend on their order.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openSession } from "../../testing/authTestTools.ts";
import { extractNotificationContent } from "./extractNotificationContent.ts";
import {
  callArchiveAllNotifications,
  callGetNotifications,
  callMarkAllNotificationsRead,
  callMarkNotificationsRead,
  callSendTestNotification,
} from "./notificationCalls.ts";
import { isNotificationSoundEnabled, playNotificationSound } from "./notificationSound.ts";

const owner = { businessId: "seri-melati", userId: "aisyah" };

beforeEach(async () => {
  Object.assign(localStorage, await openSession({ email: "aisyah@orvella.example" }));
});

afterEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
});

/**
 * A notification without a read mark counts as unread.
 */
const listMarks = async () => (await callGetNotifications(owner)).result.map(({ read = false }) => read);

test("notifications keep their marks, and archived ones leave the list", async () => {
  // Empties the list first, so that it holds just the three sent below.
  await callArchiveAllNotifications(owner);
  const sent = await Promise.all([1, 2, 3].map(() => callSendTestNotification(owner)));
  expect(sent[0]).toMatchObject({ type: "TEST" });
  expect(await listMarks()).toEqual([false, false, false]);

  const { result } = await callGetNotifications(owner);
  // Marks the middle one by its createdAt, and only the second place may turn true.
  await callMarkNotificationsRead({ ...owner, notificationIds: [result[1]?.createdAt ?? 0] });
  expect(await listMarks()).toEqual([false, true, false]);
  await callMarkAllNotificationsRead(owner);
  expect(await listMarks()).toEqual([true, true, true]);
  await callArchiveAllNotifications(owner);
  expect(await listMarks()).toEqual([]);

  // The session is still that of aisyah, so the marks of another user must be refused.
  await expect(callMarkAllNotificationsRead({ ...owner, userId: "priya" })).rejects.toThrow("somebody else");
});

test.each([
  [{ title: "", heading: "New booking", body: "Ali at 10:00" }, "New booking", "Ali at 10:00"],
  [{ title: "New booking", content: "Ali at 10:00" }, "New booking", "Ali at 10:00"],
  [undefined, undefined, undefined],
])("a push message tells its title and text: %j", (notification, title, body) => {
  expect(extractNotificationContent({ notification })).toEqual({ title, body });
});

test("the sound plays unless it was switched off, and its refusal troubles nobody", async () => {
  // The refusal comes as a rejected promise; left unhandled, it would fail the test run.
  const play = vi.spyOn(HTMLMediaElement.prototype, "play").mockRejectedValue(new Error("Not allowed"));
  // The null stores nothing and has to come first, while there is no entry yet. Of the stored
  // texts only "true" keeps the sound on.
  const settings = [null, "true", "false", "maybe"].map((stored) => {
    if (stored !== null) localStorage.setItem("enableNotificationSound", stored);
    return isNotificationSoundEnabled();
  });
  expect(settings).toEqual([true, true, false, false]);

  playNotificationSound(false);
  expect(play).not.toHaveBeenCalled();
  playNotificationSound(true);
  // The contexts of the spy hold the audio element that play was called on.
  expect(play.mock.contexts[0]).toMatchObject({ volume: expect.closeTo(0.3) });
});
