/*
 * Checks the link to Google Calendar from the page's side: connecting through a pretended consent
 * pop-up, disconnecting, and giving up on a link that never finishes. Calls are watched and the
 * clock is held, so the tests can tell exactly what was sent and when the status changes.
 */
import { Route } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { keepServerCopy } from "../../../core/cache/keepServerCopy.ts";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { callGetUserSetting, USER_SETTING_ID } from "../../../core/preferences/userSettings.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import { drawInSession } from "../../../testing/drawInSession.tsx";
import { pretendGoogleConsent } from "../../../testing/pretendGoogleConsent.ts";
import { answerInstead, clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { AccountIntegrationsPage } from "./AccountIntegrationsPage.tsx";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("hafiz");
  // The setting is a getter, so it is spied on as one. The value comes back as client_id in the
  // consent request below.
  vi.spyOn(SETTINGS, "googleClientId", "get").mockReturnValue("client");
});

const open = () => drawInSession(<Route index element={<AccountIntegrationsPage />} />);
const address = { businessId: SALON, userId: "hafiz", settingId: USER_SETTING_ID.GGLE_INT };

test("a calendar is connected without a reload, by the answer to this very request only", async () => {
  const popUp = pretendGoogleConsent();
  const { getByText, press, queryClient } = await open();
  // Turns on the copy of server data kept on the device, which the check of localStorage below is
  // about.
  keepServerCopy(queryClient);
  const { sent } = watchCalls();
  // The first answer carries a state that is not this request's own, so its code must never be
  // sent on.
  popUp.answer = { state: "somebody else's", code: "foreign-code" };
  await press("Connect");
  popUp.answer = {};
  await press("Connect");
  await expect.element(getByText("Connecting").first()).toBeVisible();
  // Plays the moment of leaving the page, while the link is still being made; the one-time code
  // must not be in what the device stores.
  window.dispatchEvent(new Event("pagehide"));
  expect(JSON.stringify(localStorage)).not.toContain("one-time-code");
  await expect.element(getByText("hafiz@orvella.example"), { timeout: 15_000 }).toBeVisible();
  const writes = sent.filter((call) => call.method === "PUT" && call.address.includes("GGLE_INT"));
  // Exactly one code was written although Connect was pressed twice, which shows that the foreign
  // answer was dropped.
  expect(writes.map(({ body }) => JSON.parse(body).tempCode)).toEqual(["one-time-code"]);
  expect(popUp.requests[1]).toMatchObject({ client_id: "client", login_hint: "hafiz@orvella.example" });

  await press("Disconnect");
  await expect.element(getByText("Not connected")).toBeVisible();
  // After disconnecting, only the address of the setting and a timestamp remain; no account or
  // code is left behind.
  expect(await callGetUserSetting(address)).toEqual({ ...address, lastUpdatedAt: expect.any(Number) });
});

test("a link that is never finished fails by time alone", async () => {
  const lastUpdatedAt = TimeService.now();
  // The limit is tested from both sides: at 120 past the last update the link is still connecting,
  // at 121 it has failed.
  const clock = vi.spyOn(TimeService, "now").mockReturnValue(lastUpdatedAt + 120);
  // The service gives the same answer every time, so nothing but the clock can bring about the
  // failure.
  answerInstead("GGLE_INT", async () => Response.json({ connectionStatus: "activating", lastUpdatedAt }));
  const { getByText, getByRole } = await open();
  await expect.element(getByText("Connecting").first()).toBeVisible();
  clock.mockReturnValue(lastUpdatedAt + 121);
  await expect.element(getByText("Connection failed"), { timeout: 15_000 }).toBeVisible();
  await expect.element(getByRole("button", { name: "Retry" })).toBeVisible();
});
