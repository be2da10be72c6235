import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { button, openSettings } from "../../../testing/openSettings.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { AuditLogPage } from "./AuditLogPage.tsx";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

const open = () =>
  openSettings(ROUTES.TOOLS_AUDIT, {
    [ROUTES.TOOLS_AUDIT]: () => <AuditLogPage href={ROUTES.TOOLS_AUDIT} />,
  });
const countOf = (text: RegExp) => page.getByText(text);

async function addFilter(property: string): Promise<void> {
  await button("Add filter").click();
  await page.getByRole("option", { name: property, exact: true }).click();
}

test("a date takes effect at once, and the services hear of one event and one member", async () => {
  const today = new Date().toLocaleDateString("en-US", { dateStyle: "long" });
  const { sent } = watchCalls();
  const lastRequest = () =>
    JSON.parse(sent.findLast(({ address }) => address.endsWith("/audit"))?.body ?? "{}");
  await open();
  await expect.element(countOf(/^\(100 \/ \d{3}\)$/)).toBeVisible();
  expect(lastRequest()).toMatchObject({ startAt: 0, endAt: 1_111_111_111_111, filters: [] });

  await button("Show filters").click();
  await addFilter("Date");
  await page.getByRole("button", { name: new RegExp(today) }).click();
  await button("Apply filter").click();
  const startAt = new Date(today).getTime() / 1000;
  await expect.poll(lastRequest).toMatchObject({ startAt, endAt: Number.MAX_SAFE_INTEGER });
  await expect.element(countOf(/^\(\d{1,2}\)$/)).toBeVisible();
  const dates = page.getByRole("gridcell", { name: today.slice(-4) }).elements();
  expect(dates.every(({ textContent }) => textContent?.startsWith(today))).toBe(true);

  await addFilter("Event");
  await page.getByRole("option", { name: "Updated business" }).click();
  await addFilter("Member");
  await page.getByRole("option", { name: "Wei Ling Tan" }).click();
  await expect.poll(lastRequest).toMatchObject({
    startAt,
    filters: [
      { key: "actionKey", operator: "=", value: "business.update" },
      { key: "userId", operator: "=", value: "weiling" },
    ],
  });
});

test("a page that cannot be read ends no list: it can be asked for again", async () => {
  await open();
  await expect.element(countOf(/^\(100 \//)).toBeVisible();
  await causeFault({ path: "/audit", kind: "refuse", status: 500 });
  const table = page.getByRole("grid").element();
  const scrollToEnd = () => {
    const box = table.parentElement?.parentElement;
    box?.scrollTo({ top: box.scrollHeight });
  };
  scrollToEnd();
  await expect.element(button("Try again")).toBeVisible();
  await expect.element(countOf(/^\(100 \//)).toBeVisible();
  await liftFaults();
  await button("Try again").click();
  await expect.element(countOf(/^\(200 \//)).toBeVisible();
});

test("an entry names who did it while the team cannot be read, and then leads to members alone", async () => {
  await causeFault({ path: "/users", kind: "refuse" });
  await open();
  const name = page.getByText("Wei Ling Tan").first();
  await expect.element(page.getByText("The members could not be loaded")).toBeVisible();
  await expect.element(name).toBeVisible();
  expect(page.getByRole("link", { name: "Wei Ling Tan" }).query()).toBeNull();
  await liftFaults();
  await button("Try again").click();
  await expect.element(page.getByRole("link", { name: "Wei Ling Tan" }).first()).toBeVisible();
});
