// Two people share the computer at the front desk.
import { DEMO_ACCOUNTS } from "../platform/seed/DEMO_ACCOUNTS.ts";
import { DEMO_BUSINESS_ID } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { press } from "./accountSteps.ts";
import { expect, journey } from "./journey.ts";
import { addLina, BOOKING_LINK } from "./saleSteps.ts";

journey.override("fetchAhead", true);

journey.override("visit", { as: "owner" });

journey("the next person finds nothing of what the last one typed or saw", async ({ page, dashboard }) => {
  const [customer] = shelfOf(dashboard.platform.store, "customers").list(DEMO_BUSINESS_ID, { limit: 1 });
  const { customerName = "" } = customer ?? {};
  const number = String(customer?.customerPhoneNo).slice(3);
  const readStorage = () => page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));

  await page.goto("/customers/list");
  await page.getByRole("searchbox").fill(number);
  await expect(page.getByRole("row")).toHaveCount(2);
  await page.getByRole("link", { name: customerName }).click();
  await expect(page.getByRole("heading", { name: customerName, level: 1 })).toBeVisible();
  await expect.poll(readStorage).toContain(number);

  await page.goto("/appointments");
  await page.getByText("Day", { exact: true }).click();
  await press(page, "Add member");
  await page.getByRole("menuitem", { name: /Hafiz/ }).click();
  await press(page, "Filters");
  await press(page, "Add filter");
  await page.getByRole("option", { name: "Customer name" }).click();
  await page.getByRole("dialog").getByRole("textbox").fill("Puan Zaleha");
  await page.keyboard.press("Enter");
  await expect.poll(readStorage).toContain("Zaleha");

  // A sale is still open when she leaves.
  addLina(dashboard.platform);
  await page.goto(BOOKING_LINK);
  await expect(page.getByText("Lina Chong")).toBeVisible();

  await press(page, "Account");
  await press(page, "Log out");
  await expect(page).toHaveURL("/auth/sign-in");
  for (const text of [number, customerName, "isyah", "Melati", "Zaleha", "hafiz", "Lina", "Bridal"]) {
    await expect.poll(readStorage).not.toContain(text);
  }
  expect(await page.evaluate(() => localStorage["tessaro-appointments-persistent-store"])).toMatch(
    /"selectedView":"day"/i,
  );

  const next = DEMO_ACCOUNTS.find(({ role }) => role === "receptionist");
  await page.getByLabel("Email").fill(next?.email ?? "");
  await page.getByLabel("Password", { exact: true }).fill(next?.password ?? "");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("button", { name: "Account" })).toBeVisible();
  await page.goto("/customers/list");
  await expect(page.getByRole("row").nth(5)).toBeVisible();
  await expect(page.getByRole("searchbox")).toHaveValue("");
});
