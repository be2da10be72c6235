import { onlineManager } from "@tanstack/react-query";
import i18next from "i18next";
import { Route } from "react-router";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { FilterIntentToken } from "../../../core/addresses/filterIntent.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { persistStorage } from "../../../core/storage/persistStorage.ts";
import {
  BANGSAR,
  drawSession,
  nameButton,
  signInAnew,
  storeBooking,
} from "../../../testing/bookingEditorTestTools.tsx";
import { causeFault } from "../../../testing/causeFault.ts";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { callGetBooking, callGetBookings, callUpsertBooking } from "../../records/bookingCalls.ts";
import { AppointmentsSummaryPage } from "../summary/AppointmentsSummaryPage.tsx";
import { AppointmentsTablePage } from "./AppointmentsTablePage.tsx";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await signInAnew("aisyah");
});

const REFUSAL = { kind: "refuse", status: 409, body: { message: "Not today" } } as const;
const KEPT = "tessaro-table-tessaro-catalogues-appointments";
const row = (text: string) => page.getByRole("row").filter({ hasText: text });
const ROUTES_SHOWN = (
  <>
    <Route path={ROUTES.APPOINTMENTS_SUMMARY} element={<AppointmentsSummaryPage />} />
    <Route
      path={ROUTES.APPOINTMENTS_TABLE}
      element={
        <div style={{ height: 800 }}>
          <AppointmentsTablePage />
        </div>
      }
    />
  </>
);

const openTable = (...tokens: FilterIntentToken[]) =>
  drawSession(ROUTES_SHOWN, {
    pathname: ROUTES.APPOINTMENTS_TABLE,
    state: tokens.length > 0 ? { filterIntent: { tokens, operation: "and" } } : null,
  });

function watchLists() {
  const { sent } = watchCalls();
  return () =>
    sent.flatMap(({ method, address, body }) =>
      method === "POST" && address.endsWith("/bookings") ? JSON.parse(body) : [],
    );
}

async function choose(name: string) {
  await nameButton("More").click();
  await page.getByRole("menuitem", { name, exact: true }).click();
}

test("the start time is the request's window, and a counter's link wins over a kept filter that comes late", async () => {
  const lists = watchLists();
  let screen = await openTable();
  await expect
    .poll(lists)
    .toEqual([
      { ...BANGSAR, filters: [], fromDateTime: 0, toDateTime: 1111111111111, pagination: { pageSize: 100 } },
    ]);
  await screen.unmount();

  screen = await openTable({ propertyKey: "startTime", operator: "=", value: 1749520000 });
  await expect.element(page.getByText("No appointments found")).toBeVisible();
  expect(lists().slice(1)).toMatchObject([{ filters: [], fromDateTime: 1749484800, toDateTime: 1749571199 }]);
  await screen.unmount();

  await drawSession(ROUTES_SHOWN, ROUTES.APPOINTMENTS_SUMMARY);
  const counter = page.getByRole("link", { name: /^Appointments pending confirmation: [1-9]/ });
  await expect.element(counter).toBeVisible();
  const late = Promise.withResolvers<string | null>();
  const read = vi.spyOn(persistStorage, "getItem").mockReturnValueOnce(late.promise);
  await counter.click();
  await expect.poll(() => read.mock.calls).toEqual([[KEPT]]);
  await expect.element(counter).not.toBeInTheDocument();
  const kept = await persistStorage.getItem(KEPT);
  expect(kept).toContain("1749520000");
  // A whole call to the service passes before the storage answers.
  await callGetBookings(BANGSAR);
  late.resolve(kept);
  await expect.element(nameButton("Status : Pending")).toBeVisible();
  await expect
    .poll(() =>
      lists()
        .slice(2)
        .filter(({ pagination }) => pagination?.pageSize === 100),
    )
    .toMatchObject([
      { toDateTime: Number.MAX_SAFE_INTEGER, filters: [{ key: "status", operator: ":", value: "PENDING" }] },
    ]);
});

test("of three ticked the refused one stays ticked and is named, and another branch shows none of them", async () => {
  const ids: string[] = [];
  const book = async () => (await storeBooking({ customers: [{ name: "Zed" }] })).bookingId;
  for (let count = 0; count < 3; count++) ids.push(await book());
  const { appStore } = await openTable({ propertyKey: "customerName", operator: "=", value: "Zed" });
  for (const id of ids) await row(id).getByRole("checkbox").click();
  ids.push(await book());
  await nameButton("Reload").click();
  await expect.element(row(ids[3] ?? "")).toBeVisible();

  await causeFault({ method: "PUT", path: "/bookings", ...REFUSAL, times: 1 });
  const lists = watchLists();
  await choose("Delete");
  await nameButton("Delete").click();
  const toast = page.getByText(/: Not today$/);
  await expect.element(toast).toBeVisible();
  const [refused = ""] = toast.element().textContent.split(":");
  const stored = await Promise.all(ids.map((bookingId) => callGetBooking({ ...BANGSAR, bookingId })));
  expect(stored.filter(({ status }) => status !== "CANCELLED").map(({ bookingId }) => bookingId)).toEqual([
    refused,
    ids[3],
  ]);
  await expect.element(row(refused).getByRole("checkbox")).toBeChecked();
  expect(page.getByRole("checkbox", { checked: true }).elements()).toHaveLength(1);
  expect(row("Zed").elements()).toHaveLength(4);
  expect(lists()).toHaveLength(1);

  await causeFault({ method: "POST", path: "/bookings", ...REFUSAL });
  appStore.setState({ currBranch: { branchId: "gurney", name: "Gurney" } });
  await new Promise(requestAnimationFrame);
  expect(row("Zed").elements()).toEqual([]);
  await expect.element(page.getByText("The appointments could not be loaded")).toBeVisible();
});

test("a visit that a colleague has moved since it was listed is not deleted, and shows its new time", async () => {
  const booking = await storeBooking({ customers: [{ name: "Devi" }] });
  const { bookingId, startTime = 0, endTime = 0 } = booking;
  await openTable({ propertyKey: "customerName", operator: "=", value: "Devi" });
  await row(bookingId).getByRole("checkbox").click();
  const data = { ...booking, startTime: startTime + 10_800, endTime: endTime + 10_800 };
  const options = { operation: "UPDATE", bypassWarning: true } as const;
  await callUpsertBooking({ ...BANGSAR, input: { data, options } });

  await choose("Delete");
  await nameButton("Delete").click();
  await expect
    .element(page.getByText(`${bookingId}: ${i18next.t("AppointmentChangedMeanwhile")}`))
    .toBeVisible();
  expect(await callGetBooking({ ...BANGSAR, bookingId })).toMatchObject({ status: "CONFIRMED" });
  await expect.element(row(bookingId)).toMatchTextContent(/3:00 PM/);
  await expect.element(row(bookingId).getByRole("checkbox")).toBeChecked();
});

test("the business's own fields that cannot be read do not look like none", async () => {
  watchCalls({ method: "GET", address: "/booking-attribute-config", trouble: "refuse" });
  await openTable();
  await expect.element(page.getByRole("alert")).toMatchTextContent("Not today");
  await nameButton("Try again").click();
  await expect.element(page.getByRole("columnheader", { name: /Occasion$/ })).toBeInTheDocument();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
});

test("the file has all 250 matches with their attributes, or is not written", async () => {
  const draft = { fieldType: "smartForm", label: "", value: { status: "draft" } } as const;
  const customAttributes = { quiet: false, consent: draft, look: "javascript:alert(1)" };
  const fields = { customers: [{ name: "Many" }], startTime: 1_500_000_000, customAttributes };
  await Promise.all(Array.from({ length: 250 }, () => storeBooking(fields)));
  const files = vi.spyOn(URL, "createObjectURL").mock.calls;
  await openTable({ propertyKey: "customerName", operator: "=", value: "Many" });
  await expect.element(page.getByText("(100 / 250)")).toBeVisible();

  await choose("Download all");
  await expect.element(page.getByText("Export completed (250 items)")).toBeVisible();
  const [head = "", ...lines] = (await new Response(files[0]?.[0] as Blob).text()).split("\r\n");
  expect(lines).toHaveLength(250);
  expect(head).toMatch(
    /,Occasion,Prefers no small talk,Picture of the look,Day of the occasion,.*,Treatment consent$/,
  );
  expect(lines[0]).toMatch(
    /Many,"Friday, 14 July 2017",10:40 AM,11:40 AM,.*,AdminBooking,-,-,javascript:alert\(1\)(,-){6}$/,
  );

  const send = window.fetch;
  let pages = 0;
  vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    const isList = input instanceof Request && input.url.endsWith("/bookings");
    if (isList && ++pages === 3) await causeFault({ path: "/bookings", ...REFUSAL });
    return send(input, init);
  });
  await choose("Download all");
  await expect.element(page.getByText("Export failed")).toBeVisible();
  expect([pages, files.length]).toEqual([3, 1]);
});

test("the stylist's table counts what he sees, and the receptionist's overview has no counters", async () => {
  const countAll = async () => (await callGetBookings(BANGSAR)).totalCount;
  const all = await countAll();
  await signInAnew("hafiz");
  const own = await countAll();
  const screen = await openTable();
  await expect.element(page.getByText(`(100 / ${own})`)).toBeVisible();
  expect(own).toBeLessThan(all);
  await screen.unmount();

  await signInAnew("jiahui");
  await drawSession(ROUTES_SHOWN, ROUTES.APPOINTMENTS_SUMMARY);
  await expect.element(page.getByRole("heading", { name: "Upcoming appointments" })).toBeVisible();
  expect(page.getByText("Appointments today").query()).toBeNull();
});

test("an overview that is refused or has no network says so, and counts nothing", async () => {
  async function expectNothingKnown() {
    await expect.poll(() => nameButton("Try again").elements()).toHaveLength(3);
    expect(page.getByRole("link", { name: /: -$/ }).elements()).toHaveLength(3);
  }
  await causeFault({ method: "POST", path: "/bookings", ...REFUSAL });
  const { appStore } = await drawSession(ROUTES_SHOWN, ROUTES.APPOINTMENTS_SUMMARY);
  await expectNothingKnown();

  onlineManager.setOnline(false);
  onTestFinished(() => onlineManager.setOnline(true));
  appStore.setState({ currBranch: { branchId: "gurney", name: "Gurney" } });
  await expect.element(page.getByText("Not today").first()).not.toBeInTheDocument();
  await expectNothingKnown();
});
