/*
 * These tests draw the bell over a prepared notification cache, without a server. A helper
 * rewrites the cached list to set how many messages are unread; the tests then watch the badge,
 * the shaking and what opening the inbox changes.
 */
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import type { Member } from "../../../../contracts/records/Member.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { drawMenu, holdMovements } from "../../../testing/navigationTestTools.tsx";
import { NotificationBell } from "./NotificationBell.tsx";

beforeEach(() => page.viewport(1000, 800));

async function drawBell() {
  const client = new QueryClient();
  // The list keeps six entries, and those below the given index are unread: with 3, entries 0 to 2
  // are unread and 3 to 5 are read.
  const tell = (unread: number) =>
    client.setQueryData(
      QUERY_KEYS.notifications.list("mei", "b1"),
      Array.from({ length: 6 }, (_, index) => ({
        createdAt: index + 1,
        type: "TEST",
        read: index >= unread,
      })),
    );
  // Filled before drawing, so the bell starts at 3 and has no rise to shake for.
  tell(3);
  const screen = await drawMenu(
    <QueryClientProvider client={client}>
      <NotificationBell />
    </QueryClientProvider>,
    {},
    { currUser: { userId: "mei", businessId: "b1" } as Member },
  );
  const bell = screen.getByRole("button", { name: /^Notifications/ });
  return {
    ...screen,
    tell,
    bell,
    // The shaking class sits on the span around the button. getAnimations without options leaves
    // out the animations of descendants.
    isShaking: () => bell.element().parentElement?.getAnimations().length === 1,
  };
}

test("the bell shakes for each new message, and not for one that was read", async () => {
  const { bell, tell, isShaking } = await drawBell();
  await expect.element(bell).toHaveTextContent("3");
  expect(isShaking()).toBe(false);
  const endMovements = holdMovements();
  // From 3 to 5 is a rise, 5 to 4 is a fall, and 4 to 5 is a rise again, which proves that the
  // count last seen also follows downwards.
  for (const [unread, shakes] of [
    [5, true],
    [4, false],
    [5, true],
  ] as const) {
    tell(unread);
    await expect.element(bell).toHaveTextContent(String(unread));
    expect(isShaking()).toBe(shakes);
    // Listens before the movement is released, or the event could pass unheard. Without a shake
    // this is false, and awaiting it ends at once.
    const ended =
      shakes && new Promise((end) => window.addEventListener("animationend", end, { once: true }));
    endMovements();
    await ended;
    await expect.poll(isShaking).toBe(false);
  }
});

test("opening the inbox ends the count of what came just now, and the badge stays until it is read", async () => {
  const { bell, getByRole, appStore, visits } = await drawBell();
  appStore.getState().incrementUnreadCount();
  await bell.click();
  await expect.element(getByRole("row", { name: /^Unread/ }).first()).toBeVisible();
  expect(appStore.getState().unreadNotificationCount).toBe(0);
  // includeHidden is needed because the open popover hides the rest of the page from the
  // accessibility tree.
  await expect.element(getByRole("button", { name: "Notifications: 3", includeHidden: true })).toBeVisible();
  await getByRole("button", { name: "View All" }).click();
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
  expect(visits).toEqual(["/settings/account/notifications"]);
});
