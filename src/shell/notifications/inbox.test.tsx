/*
 * Drives the notification drawer and list in a browser: a click on a row, the marking of all as
 * read, and where links lead. For the drawer, openInbox signs a member in and waits for the rows;
 * its listUnread counts afresh on each call, so that tests can poll while marks come and go. What
 * the service has kept is read through callGetNotifications, apart from what the screen shows.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { callGetNotifications } from "../../core/notifications/notificationCalls.ts";
import type { AppContextValue } from "../../core/session/AppContext.ts";
import { drawMenu, OWNER } from "../../testing/navigationTestTools.tsx";
import { answerInstead, clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { NotificationDrawer } from "./NotificationDrawer.tsx";
import { NotificationList } from "./NotificationList.tsx";

beforeEach(async () => {
  await page.viewport(390, 844);
  await clearDevice();
});

const SEES_BOOKINGS = { permissions: { booking_all: 1 } } as const;

async function openInbox(userId: string) {
  await signIn(userId);
  const member = { userId, businessId: SALON };
  const context = { currUser: member, business: { businessId: SALON } } as AppContextValue;
  const screen = await drawMenu(<NotificationDrawer isOpen setOpen={() => {}} />, SEES_BOOKINGS, context);
  const rows = screen.getByRole("row");
  // Rows come in after the first drawing, and counts taken earlier would be too low.
  await expect.poll(() => rows.elements().length).toBeGreaterThan(5);
  // The accessible name of a row begins with "Unread" until it is read.
  const listUnread = () => screen.getByRole("row", { name: /^Unread/ }).elements().length;
  return { ...screen, member, listUnread };
}

test("a click marks a notification as read, closes what covers the page, and opens the booking", async () => {
  const { getByRole, member, listUnread, visits, appStore } = await openInbox("linh");
  // Both are opened first, so that the click has something to close.
  appStore.getState().setOpenedModal("NOTIFICATION_DRAWER", true);
  appStore.getState().onIsBottomNavOpenUpdated(true);
  const before = listUnread();
  await getByRole("row").first().click();
  // The first row on the screen is expected to be the first in the service's answer, whose booking
  // gives the address to compare with.
  const [newest] = (await callGetNotifications(member)).result;
  await expect.poll(() => visits).toEqual([`/appointments/${newest?.data?.event?.bookingId}/details`]);
  expect(appStore.getState()).toMatchObject({
    isBottomNavOpen: false,
    openedModal: { NOTIFICATION_DRAWER: false },
  });
  await expect.poll(listUnread).toBe(before - 1);
  // The screen has been checked above; this asks whether the service has kept the mark too.
  await expect.poll(async () => (await callGetNotifications(member)).result[0]?.read).toBe(true);
});

test("marks that the service refuses are taken back, and the person is told", async () => {
  const { getByRole, listUnread, appStore } = await openInbox("arvin");
  const before = listUnread();
  // With nothing unread at the start, the counts below would be 0 throughout and prove nothing.
  expect(before).toBeGreaterThan(0);
  // Holds the answer back, which leaves time to see the marks before the refusal.
  const answer = Promise.withResolvers<Response>();
  answerInstead("/notifications/action", () => answer.promise);
  await getByRole("button", { name: "More" }).click();
  await getByRole("menuitem", { name: "Mark all as read" }).click();
  // Behind the open menu no row counts at all.
  await expect.element(getByRole("menu")).not.toBeInTheDocument();
  // The service has not answered yet, so these marks were made ahead of it.
  await expect.poll(listUnread).toBe(0);
  answer.resolve(new Response(null, { status: 500 }));
  await expect.poll(listUnread).toBe(before);
  expect(appStore.getState().globalToasts).toMatchObject([{ color: "danger" }]);
});

test("a notification leads only to pages of the dashboard", async () => {
  const data = { event: { bookingId: "7" } };
  // The second link begins with two slashes and so names another site, though it looks like a
  // path; the click opens booking 7 instead. The third has no booking to fall back on and leads
  // nowhere, so three clicks make two visits.
  const notifications = [
    { createdAt: 3, messageTitle: "Inside", deepLink: "/team/invite?x=1", data },
    { createdAt: 2, messageTitle: "Elsewhere", deepLink: "//other.site/customers?x=2", data },
    { createdAt: 1, messageTitle: "Nowhere", deepLink: "https://other.site/customers?x=2" },
  ];
  const { getByRole, visits } = await drawMenu(
    <NotificationList notifications={notifications} onNotificationClick={() => {}} />,
    OWNER,
  );
  for (const { messageTitle } of notifications)
    await getByRole("row", { name: new RegExp(messageTitle) }).click();
  await expect.poll(() => visits).toEqual(["/team/invite", "/appointments/7/details"]);
});
