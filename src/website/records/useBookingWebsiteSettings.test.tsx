/*
 * Runs the website's settings hook beside the payment gateway's, since both work on the same
 * stored document. The tests put a document straight into the service, open the hooks, save
 * through them and then read the service again, so that they see what was really stored and not
 * just what a hook shows.
 */
import { beforeEach, expect, test } from "vitest";
import { useBillplzSettings } from "../../settings/records/useBillplzSettings.ts";
import { causeFault } from "../../testing/causeFault.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { callGetClientSettings, callPutClientSettings } from "./clientSettingsCalls.ts";
import { useBookingWebsiteSettings } from "./useBookingWebsiteSettings.ts";

const WEBSITE = { businessId: SALON, clientId: "bookingWebsite" };

/**
 * Both hooks live in one render, so they share a business and a query client, whose cache the last
 * test inspects.
 */
const openBoth = () =>
  readInBusiness(() => ({ website: useBookingWebsiteSettings(), gateway: useBillplzSettings() }), {
    businessId: SALON,
  });

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

test("the old flags are read as fields, until fields have been saved", async () => {
  // An empty list of fields counts as none, so the flags decide. Required wins over not shown,
  // which makes the phone "required", and the email without flags is hidden.
  await callPutClientSettings({
    ...WEBSITE,
    settings: { bf_customerFields: [], bf_cPhone: false, bf_cPhoneRequired: true, bf_cName: true },
  });
  const reader = await openBoth();
  const readFields = () =>
    reader.current.website.bookingWebsiteSettings?.bf_customerFields?.map(
      (field) => `${field.fieldId} ${field.visibility}`,
    );
  await expect.poll(readFields).toEqual(["phone required", "name show", "email hide"]);
  // This save stores the three converted rows along with the flag. From then on the rows decide,
  // so bf_cEmail: true does not bring the email back.
  await reader.current.website.updateBookingWebsiteSettings({ bf_cEmail: true });
  await reader.current.website.refetch();
  expect((await callGetClientSettings(WEBSITE))?.bf_customerFields).toHaveLength(3);
  expect(readFields()).toEqual(["phone required", "name show", "email hide"]);
});

test("a list that is saved takes the old flags along: a site that reads those asks the same", async () => {
  // Just flags are stored, so the list saved below has to overturn them: the phone goes from
  // required to hidden.
  await callPutClientSettings({ ...WEBSITE, settings: { bf_cPhone: true, bf_cPhoneRequired: true } });
  const reader = await openBoth();
  // The first read has to be done before the save that follows.
  await expect.poll(() => reader.current.website.bookingWebsiteSettings).toBeDefined();
  await reader.current.website.updateBookingWebsiteSettings({
    bf_customerFields: [
      { fieldId: "name", fieldType: "system", visibility: "required" },
      { fieldId: "phone", fieldType: "system", visibility: "hide" },
    ],
  });
  // The email has no row in the saved list, which counts as hidden and sets its flag to false.
  expect(await callGetClientSettings(WEBSITE)).toMatchObject({
    bf_cPhone: false,
    bf_cPhoneRequired: false,
    bf_cName: true,
    bf_cNameRequired: true,
    bf_cEmail: false,
  });
});

test("the website's save keeps a new gateway key, which no copy on the device may hold; unread, nothing is replaced", async () => {
  await callPutClientSettings({ ...WEBSITE, settings: { byoApiKey: "old", msg_promotion: "Hi" } });
  const reader = await openBoth();
  await expect.poll(() => reader.current.website.bookingWebsiteSettings?.byoApiKey).toBe("old");
  // The key changes after the website's hook has read "old". Its next save, which is about p_cash,
  // must not put the old key back.
  await reader.current.gateway.updateSettings({ byoApiKey: "new" });
  // The foreign businessId must have no effect: the document is expected under its own address,
  // with the untouched promotion text.
  await reader.current.website.updateBookingWebsiteSettings({ p_cash: true, businessId: "other" });
  const stored = await callGetClientSettings(WEBSITE);
  expect(stored).toMatchObject({ ...WEBSITE, byoApiKey: "new", msg_promotion: "Hi", p_cash: true });
  // Two queries are expected, one for each hook, and both must be marked to stay out of the
  // device's cache because they hold the key.
  expect(
    reader.queryClient
      .getQueryCache()
      .getAll()
      .map(({ meta }) => meta?.cache),
  ).toEqual([false, false]);

  // With reads refused, neither hook can know the present document, so both must reject instead of
  // writing. The settings on screen stay as last stored.
  await causeFault({ method: "GET", path: "/client/settings/", kind: "refuse" });
  await expect(reader.current.website.updateBookingWebsiteSettings({ p_cash: false })).rejects.toThrow();
  await expect(reader.current.gateway.disconnect()).rejects.toThrow();
  expect(reader.current.website.bookingWebsiteSettings).toEqual(stored);
});
