/*
 * Runs the settings calls and the hook built on them against the test service, from a signed-in
 * session. The first test covers how documents are addressed; the others cover saving through the
 * hook, where a partial change must not cost fields that are already stored. That matters because
 * updateBusinessSetting replaces the whole document. Each test uses a setting of its own, so their
 * documents do not meet.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { openSession } from "../../testing/authTestTools.ts";
import { causeFault } from "../../testing/causeFault.ts";
import { createTestClient } from "../../testing/createTestClient.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { getBusinessSetting, updateBusinessSetting } from "./businessSettingCalls.ts";
import { SETTING_ID } from "./SETTING_ID.ts";
import { useBusinessSetting } from "./useBusinessSetting.ts";

const businessId = "seri-melati";

beforeEach(async () => {
  // Assigning to localStorage stores each property of the session as an item, so this has to run
  // before a test makes its calls.
  Object.assign(localStorage, await openSession({ email: "aisyah@orvella.example" }));
});

afterEach(() => {
  localStorage.clear();
  // Also puts the real fetch back if a test fails before it restores its own spy.
  vi.restoreAllMocks();
});

test("the business and its branches have documents of their own", async () => {
  const document = { businessId, settingId: SETTING_ID.QUOTATION };
  // A new id on every run, so the first read is sure to find no document for the branch.
  const branchId = crypto.randomUUID();
  expect(await getBusinessSetting({ ...document, branchId })).toBeUndefined();
  // An empty branchId addresses the business itself, because toPath joins the two ids only when
  // there is a branch. The reading below leaves the id out and finds the same document.
  await updateBusinessSetting({ ...document, branchId: "", input: { note: "For everybody" } });
  await updateBusinessSetting({ ...document, branchId, input: { note: "For one" } });
  // Read after both writes, so it also shows that the branch's document did not replace that of
  // the business.
  expect(await getBusinessSetting(document)).toEqual({ ...document, note: "For everybody" });
  expect(await getBusinessSetting({ ...document, branchId })).toEqual({
    ...document,
    branchId,
    note: "For one",
  });
});

test("a document whose reading was refused is not saved over", async () => {
  const document = { businessId, settingId: SETTING_ID.BOOKING };
  // Two fields, of which the saves below send only slots. If gap disappears, a save has written
  // over what it had not read.
  await updateBusinessSetting({ ...document, input: { gap: "PT1H", slots: 3 } });
  const client = createTestClient();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  const read = () =>
    renderHook(() => useBusinessSetting({ ...document, queryKey: ["booking"] }), { wrapper });

  // Every request is refused from here until the spy is restored.
  const refusal = vi.spyOn(window, "fetch").mockResolvedValue(new Response(null, { status: 503 }));
  const refused = await read();
  // isFetched also becomes true after a failed reading, so this waits for the refusal to arrive.
  await expect.poll(() => refused.result.current.isFetched).toBe(true);
  // The service answers again before the save, so the rejection below comes from the missing
  // reading and not from a refused request.
  refusal.mockRestore();
  await expect(refused.result.current.saveSetting({ slots: 4 })).rejects.toThrow("have not been read");
  await refused.unmount();

  const { result } = await read();
  // The save has to wait for this reading; without one it is rejected, as above.
  await expect.poll(() => result.current.setting).toMatchObject({ slots: 3 });
  await result.current.saveSetting({ slots: 4 });
  await expect.poll(() => result.current.setting).toMatchObject({ gap: "PT1H", slots: 4 });
  // Asks the service directly, since the hook could show a merged copy that was never stored.
  expect(await getBusinessSetting(document)).toMatchObject({ gap: "PT1H", slots: 4 });
});

test("two devices change different fields of copies that they read before, and both changes are there", async () => {
  const document = { businessId, settingId: SETTING_ID.WHATSAPP_TEMPLATE };
  await updateBusinessSetting({ ...document, input: { greeting: "Hi", farewell: "Bye" } });
  const openDevice = async () => {
    const device = await readInBusiness(() => useBusinessSetting({ ...document, queryKey: ["texts"] }), {
      businessId,
    });
    await expect.poll(() => device.current.setting).toMatchObject({ greeting: "Hi" });
    return device;
  };
  // Both have read before either saves, so the second still holds the greeting "Hi" when the first
  // changes it.
  const [one, other] = [await openDevice(), await openDevice()];
  await one.current.saveSetting({ greeting: "Hello" });
  // Sets up a single fault for a PUT to a settings path, so the saves below also have to get
  // through that.
  await causeFault({ method: "PUT", path: "/s/", kind: "cut", times: 1 });
  // Two saves started together from one device, each with a single field. Neither may undo the
  // other, nor bring back the old greeting.
  await Promise.all([
    other.current.saveSetting({ farewell: "See you" }),
    other.current.saveSetting({ signed: true }),
  ]);
  const all = { greeting: "Hello", farewell: "See you", signed: true };
  expect(await getBusinessSetting(document)).toMatchObject(all);
  // The device's own copy has to catch up too, including the greeting that the other device
  // changed.
  await expect.poll(() => other.current.setting).toMatchObject(all);
});
