/*
 * Drives the phone navigation in a real browser, with touches sent through the browser's debugging
 * protocol, so that taps, long presses, the drawer and the router are checked together. The tests
 * draw the bar at phone size, act on it by role and name, and then compare the list of visited
 * paths as a whole. Such a list also tells when a step navigated twice, or when one that should
 * stay put did not.
 */
import { beforeEach, expect, test } from "vitest";
import { cdp, type Locator, page, userEvent } from "vitest/browser";
import { drawMenu, OWNER, SERVES_CUSTOMERS } from "../../../testing/navigationTestTools.tsx";
import { appUpdateStore } from "../../updates/appUpdateStore.ts";
import { MobileBottomNav } from "./MobileBottomNav.tsx";

beforeEach(() => page.viewport(390, 844));

/**
 * The count is more than the badge writes out: the last test looks for 99+ at the end of the
 * button's name.
 */
const PHONE = <MobileBottomNav unreadCount={120} />;

const middleOf = (target: Locator) => {
  const { x, y, width, height } = target.element().getBoundingClientRect();
  return { x: x + width / 2, y: y + height / 2 };
};

/** Real touches, which the browser follows with a click where a finger would get one. */
const touch = (type: "touchStart" | "touchMove" | "touchEnd", at?: { x: number; y: number }, time?: number) =>
  cdp().send("Input.dispatchTouchEvent", { type, touchPoints: at ? [at] : [], timestamp: time });

async function tap(target: Locator) {
  // The protocol counts in seconds, so 0.05 stamps the end 50 ms after the start. followLongPress
  // compares these stamps, and 50 is below its 350 even if the page hears of the touch late.
  const seconds = Date.now() / 1000;
  await touch("touchStart", middleOf(target), seconds);
  await touch("touchEnd", undefined, seconds + 0.05);
}

/** Rests until the entries show, moves up by so many px and lifts the finger. */
async function rest(target: Locator, up = 0) {
  const { x, y } = middleOf(target);
  await touch("touchStart", { x, y });
  // This wait is what makes the touch long, because the list shows when the 350 ms timer has run
  // out.
  await expect.element(page.getByText("Overview")).toBeVisible();
  // Without a move followLongPress has no place to report, and lifting the finger chooses nothing.
  if (up > 0) await touch("touchMove", { x, y: y - up });
  await touch("touchEnd");
  // The list has to be gone before the next rest, or that one would take the old list for its own
  // and lift too early.
  await expect.element(page.getByText("Overview")).not.toBeInTheDocument();
}

test("the bar shows the first four entries, and a tap, a click or a key opens a group once", async () => {
  const { getByRole, visits } = await drawMenu(PHONE, SERVES_CUSTOMERS);
  const bar = getByRole("navigation", { name: "Menu" });
  await expect.element(bar).toBeVisible();
  // A tile is named by its text; the button for the drawer has an aria-label instead.
  const names = [...bar.element().querySelectorAll("button")].map(
    (button) => button.ariaLabel ?? button.textContent,
  );
  expect(names).toEqual(["Home", "Appt", "Marketing", "Reports", "More"]);
  expect(getByRole("button", { name: "Home" }).element().ariaCurrent).toBe("page");

  await tap(getByRole("button", { name: "Appt" }));
  await expect.poll(() => visits).toEqual(["/appointments"]);
  await getByRole("button", { name: "Marketing" }).click();
  // The click left the focus on Marketing, so one Tab leads to Reports.
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => visits).toEqual(["/appointments", "/marketing", "/reports"]);
});

test("a finger that rests on a group opens the entry on which it is lifted, or nothing", async () => {
  const { getByRole, visits } = await drawMenu(PHONE, SERVES_CUSTOMERS);
  const group = getByRole("button", { name: "Appt" });
  await rest(group);
  // Of the three rests one may navigate: the first does not move, the second ends 300 px up where
  // findRow gives -1, and the third ends 60 px up on a row.
  await rest(group, 300);
  await rest(group, 60);
  await expect.poll(() => visits).toEqual(["/appointments/table"]);
});

test("the drawer offers a newer version in full size", async () => {
  appUpdateStore.setState({ updateAvailable: true });
  const { getByRole } = await drawMenu(PHONE, OWNER);
  await getByRole("button", { name: "More" }).click();
  const offer = getByRole("button", { name: "Update now" });
  await expect.element(offer).toBeVisible();
  expect(offer.element().clientHeight).toBeGreaterThanOrEqual(44);
});

test("the drawer leads into groups and settings and back, and closes on a page", async () => {
  const { getByRole, appStore, visits } = await drawMenu(PHONE, OWNER);
  // The search stays inside the drawer, because the bar draws the first entries of the same menu.
  const press = (name: string | RegExp) => getByRole("dialog").getByRole("button", { name }).click();
  await getByRole("button", { name: "More" }).click();
  await press("Settings");
  await press("Personal");
  await expect.element(getByRole("button", { name: "Date & time" })).toBeVisible();
  // The first Back leaves Personal for the list of settings, the second leaves the settings for
  // the main menu.
  await press("Back");
  await expect.element(getByRole("button", { name: "Device" })).toBeVisible();
  await press("Back");
  await press("Customers");
  // Nothing was visited so far: groups and settings change what the drawer shows, not the page.
  await expect.poll(() => visits).toEqual([]);
  await press("Contacts");
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
  await expect.poll(() => visits).toEqual(["/customers/list"]);

  await getByRole("button", { name: "More" }).click();
  await expect.element(getByRole("button", { name: "Vouchers" })).toBeVisible();
  await press(/^Notifications.*99\+$/);
  expect(appStore.getState().openedModal.NOTIFICATION_DRAWER).toBe(true);
});
