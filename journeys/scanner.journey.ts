// The camera reads a customer's code.
import { rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright";
import { afterAll } from "vitest";
import { DEMO_BUSINESS } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { filmQrCode, listCameraArguments } from "../tools/devices/filmQrCode.ts";
import { launchForTests } from "../tools/findChromium.ts";
import { expect, journey } from "./journey.ts";

/**
 * The process id keeps test processes that run side by side from filming over each other's file.
 */
const FILM = join(tmpdir(), `orvella-camera-${process.pid}.y4m`);
/**
 * The id goes in as it is, unencoded, so that a journey can also put something else than an id
 * there.
 */
const linkTo = (bookingId: string) => `https://book.orvella.example/manage?bookingId=serimelati|${bookingId}`;

declare global {
  // `var` is needed: a global declared with `let` or `const` would not be a property of
  // `globalThis`.
  var camera: { tracks: MediaStreamTrack[]; isRefused: boolean };
}

// With `force`, a film that was never made is no error.
afterAll(() => rmSync(FILM, { force: true }));
// The browser learns the path at its launch and keeps it; later codes are shown by changing what
// the file holds.
journey.override("launchOptions", launchForTests(...listCameraArguments(FILM)));
journey.override("visit", { as: "owner" });

const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();
const countLiveTracks = (page: Page) =>
  page.evaluate(() => camera.tracks.filter(({ readyState }) => readyState === "live").length);

/**
 * The film is written before the press, so that the code is there when the camera opens.
 */
async function scan(page: Page, text: string): Promise<void> {
  filmQrCode(FILM, text);
  await press(page, "Scan QR code");
}

/**
 * Runs inside the page, not in the test, so it can use nothing from this module. It runs again at
 * each load, which empties `tracks` and ends a refusal.
 */
function watchCamera() {
  globalThis.camera = { tracks: [], isRefused: false };
  // Without `bind` the browser's own function would be called without its object and throw.
  const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
  navigator.mediaDevices.getUserMedia = async (wishes) => {
    if (camera.isRefused) throw new DOMException("Permission denied", "NotAllowedError");
    const stream = await open(wishes);
    // Stopped tracks stay in the list; `countLiveTracks` tells them apart by their state.
    camera.tracks.push(...stream.getTracks());
    return stream;
  };
}

journey(
  "a code leads to its appointment and nowhere else, and the camera goes off",
  async ({ page, dashboard }) => {
    const { store, now } = dashboard.platform;
    const [booking] = shelfOf(store, "bookings").list(DEMO_BUSINESS.businessId, {
      from: now(),
      branchId: "bangsar",
      limit: 1,
    });
    const bookingId = booking?.bookingId ?? "";
    filmQrCode(FILM, "Hello");
    await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
    // Before the first `goto`, because it takes effect from the next load on.
    await page.addInitScript(watchCamera);
    await page.goto("/settings/device");

    await scan(page, "Table 7");
    await press(page, "Copy");
    await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe("Table 7");
    expect(await countLiveTracks(page)).toBe(0);
    // With no text to find, the scan goes on and one track stays live, until Escape closes it.
    filmQrCode(FILM, undefined);
    await press(page, "Scan again");
    await expect.poll(() => countLiveTracks(page)).toBe(1);
    await page.keyboard.press("Escape");
    await expect.poll(() => countLiveTracks(page)).toBe(0);

    await scan(page, linkTo(bookingId));
    await expect(page.getByText("Booking QR code detected")).toBeVisible();
    await press(page, "Open appointment");
    await expect(page).toHaveURL(`/appointments/${bookingId}/details`);

    await page.goto("/settings/device");
    await scan(page, linkTo("../../settings"));
    await press(page, "Open appointment");
    // The slashes arrive encoded, so the odd id remains a single part of the address and cannot
    // climb out of the appointments.
    await expect(page).toHaveURL("/appointments/..%2F..%2Fsettings/details");

    await page.goto("/settings/device");
    // After the load, since loading sets `isRefused` back to false.
    await page.evaluate(() => Object.assign(camera, { isRefused: true }));
    await press(page, "Scan QR code");
    await expect(page.getByText("Camera permission denied")).toBeVisible();
  },
);
