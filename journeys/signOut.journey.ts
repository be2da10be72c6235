// Two people share the computer at the front desk.
import type { Page } from "playwright";
import { DEMO_ACCOUNTS, type DemoRole } from "../platform/seed/DEMO_ACCOUNTS.ts";
import { DEMO_BUSINESS_ID } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { press } from "./accountSteps.ts";
import { expect, journey } from "./journey.ts";
import { addLina, addMask, BOOKING_LINK, goToReview, nameButton } from "./saleSteps.ts";

journey.override("fetchAhead", true);

journey.override("visit", { as: "owner" });

journey("the next person finds nothing of what the last one typed or saw", async ({ page, dashboard }) => {
  const [customer] = shelfOf(dashboard.platform.store, "customers").list(DEMO_BUSINESS_ID, { limit: 1 });
  const { customerName = "" } = customer ?? {};
  // The first three characters of the stored number are dropped. The rest is both the search text
  // and the trace looked for in storage. An empty shelf would not throw here:
  // String(undefined).slice(3) gives "efined".
  const number = String(customer?.customerPhoneNo).slice(3);
  // Spreading turns both storages into plain objects, so one search of the text covers keys and
  // values alike.
  const readStorage = () => page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));

  await page.goto("/customers/list");
  await page.getByRole("searchbox").fill(number);
  await expect(page.getByRole("row")).toHaveCount(2);
  await page.getByRole("link", { name: customerName }).click();
  await expect(page.getByRole("heading", { name: customerName, level: 1 })).toBeVisible();
  // Proves that the number does reach storage. Without this, its absence after the logout would
  // show nothing. Polling allows for a write that comes later than the drawing.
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
  // The filter text is awaited for the same reason: it must have been stored before its removal
  // can mean something.
  await expect.poll(readStorage).toContain("Zaleha");

  // A sale is still open when she leaves.
  addLina(dashboard.platform);
  await page.goto(BOOKING_LINK);
  await expect(page.getByText("Lina Chong")).toBeVisible();

  const question = page.getByRole("dialog", { name: "Leave without saving?" });
  await press(page, "Account");
  await press(page, "Log out");
  // Cancelling has to keep both the session and the open sale. The account menu is still open
  // afterwards, which is why "Log out" is pressed again without "Account".
  await question.getByRole("button", { name: "Cancel" }).click();
  await expect(page.getByText("Lina Chong")).toBeVisible();
  await press(page, "Log out");
  await question.getByRole("button", { name: "Log out" }).click();
  await expect(page).toHaveURL("/auth/sign-in");
  // "isyah" lacks its first letter so that it matches "Aisyah" and "aisyah" alike. Each text is
  // polled, because clearing may end a little after the address has changed.
  for (const text of [number, customerName, "isyah", "Melati", "Zaleha", "hafiz", "Lina", "Bridal"]) {
    await expect.poll(readStorage).not.toContain(text);
  }
  // Signing out does not empty everything: the choice of the day view is expected to stay, while
  // the names stored with it go.
  expect(await page.evaluate(() => localStorage["tessaro-appointments-persistent-store"])).toMatch(
    /"selectedView":"day"/i,
  );

  await signIn(page, "receptionist");
  await expect(page).toHaveURL("/home");
  await page.goto("/customers/list");
  // A sixth row can only show when the list is no longer narrowed to the two rows of the earlier
  // search. It also makes sure the list has loaded before the search box is read.
  await expect(page.getByRole("row").nth(5)).toBeVisible();
  await expect(page.getByRole("searchbox")).toHaveValue("");
});

journey(
  "whoever closes the page before it has signed her out is out all the same",
  async ({ page, dashboard }) => {
    // Takes the page as an argument because it reads from two of them. Session storage is left
    // out, since it belongs to a single tab and would not reach the next one.
    const readStorage = (from: Page) => from.evaluate(() => JSON.stringify({ ...localStorage }));
    await page.goto("/customers/list");
    // An empty name could not pass unnoticed: every text contains "", so the last expectation of
    // this journey would fail.
    const name = (await page.getByRole("row").nth(2).getByRole("link").first().textContent()) ?? "";
    await expect.poll(() => readStorage(page)).toContain(name);
    // Her tokens have run out, and the provider does not answer.
    await page.evaluate(() => {
      // The key is found by its ending, as the part before it is not known here. A drift of
      // 7,200,000 milliseconds, two hours, ages the tokens without any waiting.
      const drift = Object.keys(localStorage).find((key) => key.endsWith(".clockDrift")) ?? "";
      localStorage.setItem(drift, String(2 * 60 * 60 * 1000));
    });
    // Ten seconds outlast the closing of the page, so clearing her data must not depend on the
    // provider's answer.
    dashboard.platform.faults.add({ path: "/identity", kind: "delay", milliseconds: 10_000 });
    await press(page, "Account");
    await press(page, "Log out");
    await page.close();

    // A page of the same context shares local storage with the closed one, as the next person at
    // the same browser would.
    const next = await page.context().newPage();
    // An init script runs before the page's own scripts, so the observer also sees what is drawn
    // first. The set keeps each different text the root has held, and so catches a customer list
    // that flashes up and is gone before an ordinary expectation could look.
    await next.addInitScript(() => {
      const drawn = new Set<string>();
      new MutationObserver(() => drawn.add(document.querySelector("#root")?.textContent ?? "")).observe(
        document,
        {
          childList: true,
          subtree: true,
        },
      );
      // The set lives inside this function, so a reader is hung on the window for the journey to
      // call later.
      Object.assign(window, { readDrawn: () => [...drawn].join() });
    });
    await next.goto("/customers/list");
    await expect(next.getByLabel("Password", { exact: true })).toBeVisible();
    const drawn = await next.evaluate("readDrawn()");
    // Shows that the observer was recording. An empty record would satisfy the next expectation
    // without proving it.
    expect(drawn).toContain("Password");
    expect(drawn).not.toContain("Customers");
    expect(await readStorage(next)).not.toContain(name);
  },
);

journey("whoever is signed out on all devices is told so, and goes on where she was", async ({ page }) => {
  await page.goto("/customers/list");
  const customer = page.getByRole("row").nth(2).getByRole("link").first();
  await expect(customer).toBeVisible();
  // The tokens are revoked only after the list is on the screen. The page still holds them and
  // learns of it when the click asks for more.
  await signOutEverywhere(page);
  await customer.click();
  await expect(page.getByText("You have been signed out.")).toBeVisible();
  await signIn(page, "owner");
  // The details page is the one the click was heading for before the sign-in came between.
  await expect(page).toHaveURL(/\/customers\/details\//);
});

journey("a receipt is still there for whoever has to sign in again over it", async ({ page }) => {
  await page.goto("/checkout/menu");
  await addMask(page);
  await goToReview(page);
  await nameButton(page, "Card").click();
  await nameButton(page, /^Pay full/).click();
  await expect(page.getByText("Payment success")).toBeVisible();
  await signOutEverywhere(page);
  // The reload throws away what the running page held in memory, so the receipt has to come back
  // from something that outlived it.
  await page.reload();
  await expect(page.getByLabel("Password", { exact: true })).toBeVisible();
  await signIn(page, "owner");
  await expect(page.getByText("Payment success")).toBeVisible();
});

/**
 * Revokes the session behind the page's back: the access token is read from storage and posted to
 * the identity provider, but nothing in storage is removed. The constant may stand below the
 * journeys that use it, because their bodies run after the whole module has been read.
 */
const signOutEverywhere = (page: Page) =>
  page.evaluate(async () => {
    const token = Object.entries<string>(localStorage).find(([key]) => key.endsWith(".accessToken"))?.[1];
    const headers = { "X-Amz-Target": "AWSCognitoIdentityProviderService.GlobalSignOut" };
    await fetch("/identity", { method: "POST", headers, body: JSON.stringify({ AccessToken: token }) });
  });

/**
 * Submits the form with the demo account of the given role and returns without waiting for the
 * outcome. Callers have to expect the next page themselves.
 */
async function signIn(page: Page, as: DemoRole) {
  const account = DEMO_ACCOUNTS.find(({ role }) => role === as);
  await page.getByLabel("Email").fill(account?.email ?? "");
  await page.getByLabel("Password", { exact: true }).fill(account?.password ?? "");
  await page.keyboard.press("Enter");
}
