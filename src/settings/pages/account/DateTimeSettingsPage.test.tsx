/*
 * Follows one user's week start from the stored settings to the page and back through two failed
 * saves. The setting is stored before the page is drawn, so the form has to pick it up from there.
 * The first save is refused and leaves its message on the page; the next is stored but loses its
 * answer. Each fault strikes once, so it is caused right before the press it is meant for.
 */
import { Route } from "react-router";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import {
  callGetUserSetting,
  callPutUserSetting,
  USER_SETTING_ID,
} from "../../../core/preferences/userSettings.ts";
import { CALENDAR_PREFERENCES_KEY } from "../../../core/time/calendarPreferences.ts";
import { causeFault } from "../../../testing/causeFault.ts";
import { drawInSession } from "../../../testing/drawInSession.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { DateTimeSettingsPage } from "./DateTimeSettingsPage.tsx";

test("the stored choice reaches this device, and a new one holds here even while it cannot be stored", async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("hafiz");
  const address = { businessId: SALON, userId: "hafiz", settingId: USER_SETTING_ID.TIME_N_DATE };
  await callPutUserSetting({ ...address, input: { startsAt: 6 } });
  const { getByRole, getByText, press, toasts } = await drawInSession(
    <Route index element={<DateTimeSettingsPage />} />,
  );
  // Days count from Sunday as 0, so the stored 6 reads Saturday, and choosing Monday gives 1.
  await getByRole("button", { name: /Saturday/ }).click();
  await getByRole("option", { name: "Monday" }).click();

  await causeFault({
    method: "PUT",
    path: "TIME_N_DATE",
    kind: "refuse",
    body: { message: "Not today" },
    times: 1,
  });
  await press("Save");
  await expect.element(getByText("Not today")).toBeVisible();
  const chosen = { startsAt: 1, timeFormat: "12" };
  expect(JSON.parse(localStorage.getItem(CALENDAR_PREFERENCES_KEY) ?? "")).toMatchObject(chosen);
  // Stored, though its answer gets lost.
  await causeFault({ method: "PUT", path: "TIME_N_DATE", kind: "cut", times: 1 });
  await press("Save");
  // Exactly one entry: the refused save raised no toast of its own.
  await expect.poll(() => toasts).toEqual(["success: Date & time settings saved"]);
  expect(await callGetUserSetting(address)).toMatchObject(chosen);
});
