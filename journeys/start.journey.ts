/*
 * Checks how the dashboard comes up: which language and theme it takes from storage, what it says
 * when its scripts are missing, late or broken, and what it leaves alone once it runs. Storage and
 * the phone bridge are prepared by init scripts, and script requests are caught by routes. Both
 * have to be set up before the page is opened, or its own code would be there first.
 */
import type { Page } from "playwright";
import { describe } from "vitest";
import { expect, journey } from "./journey.ts";

journey.override("fetchAhead", true);

// Each row holds the stored value, the expected language and a piece of the greeting. The first
// value is quoted as JSON and the second is a bare word, and both must be understood. "fr" stands
// for a language that is not offered and falls back to English.
journey.for([
  ['"zh-CN"', "zh-CN", "欢迎回来"],
  ["my", "ms-MY", "Selamat kembali"],
  ["fr", "en", "Welcome back"],
] as const)(
  "with %s as the stored language the dashboard starts in %s",
  async ([stored, language, text], { page }) => {
    // The function runs in the browser and cannot reach the journey's variables, so the value is
    // handed over as an argument.
    await page.addInitScript((value) => localStorage.setItem("orvella-locale-preferences", value), stored);
    await page.goto("/");
    await expect(page.locator("html")).toHaveAttribute("lang", language);
    await expect(page.getByRole("heading")).toContainText(text);
  },
);

journey("a language chosen on the page is still there after a reload", async ({ page }) => {
  await page.goto("/");
  await chooseLanguage(page, "Bahasa Melayu");
  await expect(page.getByRole("heading")).toHaveText("Selamat kembali");
  await page.reload();
  await expect(page.getByRole("heading")).toHaveText("Selamat kembali");
});

journey("a language or a theme chosen in one tab shows in the others", async ({ page }) => {
  const other = await page.context().newPage();
  // Both tabs must be running before anything changes. A storage event reaches only documents that
  // are already open, and not the one that made the change, which is why the expectations look at
  // the other tab.
  for (const tab of [page, other]) {
    await tab.goto("/");
    await expect(tab.getByRole("heading")).toHaveText("Welcome back");
  }
  await chooseLanguage(page, "中文");
  await expect(other.getByRole("heading")).toHaveText("欢迎回来");
  await page.evaluate(() => localStorage.setItem("tessaro-theme", "dark"));
  await expect(other.locator("html")).toHaveAttribute("data-theme", "dark");
});

async function chooseLanguage(page: Page, name: string) {
  await page.getByRole("button", { name: "Language" }).click();
  await page.getByRole("button", { name }).click();
}

const PROGRAM = "**/assets/*.js";

journey("a program that never arrives is reported after ten seconds", async ({ page }) => {
  await page.clock.install({ time: 0 });
  // The clock runs until it is paused, and cannot be paused in its past.
  await page.clock.pauseAt(3_600_000);
  await page.route(PROGRAM, (route) => route.abort());
  await page.goto("/");
  // 9,900 milliseconds leave the page empty and 100 more make ten seconds, so the message may come
  // neither early nor late. No real time is spent waiting.
  await page.clock.runFor(9_900);
  await expect(page.locator("#root")).toBeEmpty();
  await page.clock.runFor(100);
  await expect(page.locator("#root")).toHaveText("App mount timeout (10s). Check console for errors.");
});

journey("a start that has lost a part of the program says so", async ({ page }) => {
  // Only the scripts named react-* are lost. The others arrive, so the start can notice the gap
  // itself and needs no timeout.
  await page.route("**/assets/react-*.script.js", (route) => route.abort());
  await page.goto("/");
  await expect(page.locator("#root")).toContainText(
    "A part of the dashboard did not arrive. Reload the page.",
  );
});

journey("a program that breaks at once says so, as text", async ({ page }) => {
  await page.route(PROGRAM, (route) =>
    route.fulfill({ contentType: "text/javascript", body: 'throw new Error("<b>no luck</b>")' }),
  );
  await page.goto("/");
  // The tags in the error's message must appear as written. Had they been put in as markup, the
  // text would lack them and the pattern would not match.
  await expect(page.locator("#root")).toHaveText(
    /^GLOBAL ERROR:\s+Uncaught Error: <b>no luck<\/b>\s+http.+\.js:1$/,
  );
});

describe("the owner", () => {
  journey.override("visit", { as: "owner" });

  // Visiting both pages first loads their scripts. Importing a file that is already loaded gives
  // the same module again, so its present exports can be compared with what the start handed out.
  journey("has pages that took from the start's scripts what those still have", async ({ page }) => {
    await page.goto("/home");
    for (const name of ["Customers", "Home"]) {
      await page.getByRole("navigation").getByRole("link", { name }).click();
      await expect(page.getByRole("heading", { name, level: 1 })).toBeVisible();
    }
    // As text, because the tests would turn the import into one of their own.
    const outdated = await page.evaluate(`Promise.all(
      Object.entries(__start).map(async ([file, given]) => {
        const taken = await import(new URL(file, location.origin + "/assets/"));
        return Object.keys(given).filter((name) => given[name] !== taken[name]);
      }),
    )`);
    // One list for each of three files, naming the exports that differ. A fourth file would fail
    // here as well as an outdated export.
    expect(outdated).toEqual([[], [], []]);
  });
});

journey("a failure later on leaves the running program alone", async ({ page }) => {
  await page.goto("/");
  await expect(page.getByRole("heading")).toBeVisible();
  // The wait begins before the rejection is caused, so that its message cannot slip by.
  const reported = page.waitForEvent("console", (message) => message.text().includes("Unhandled rejection"));
  // Without void, evaluate would wait for the rejected promise and fail the journey itself.
  await page.evaluate(() => void Promise.reject(new Error("too late")));
  await reported;
  await expect(page.getByRole("heading")).toBeVisible();
});

journey(
  "in the phone shell the page reaches the edges and outlives a change of the bridge",
  async ({ page }) => {
    await page.addInitScript(() => {
      const bridge = { isNativePlatform: () => true, getPlatform: () => "ios" };
      Object.assign(window, { Capacitor: bridge });
    });
    await page.goto("/");
    await expect(page.locator('meta[name="viewport"]')).toHaveAttribute("content", /viewport-fit=cover/);
    // The bridge is replaced by an empty object and then asked to deliver an event. If nothing
    // equipped the new object, the optional call would give undefined and not false.
    const delivered = await page.evaluate(() => {
      const shell = window as unknown as { Capacitor: { triggerEvent?(name: string): unknown } };
      shell.Capacitor = {};
      return shell.Capacitor.triggerEvent?.("resume");
    });
    expect(delivered).toBe(false);
  },
);

journey(
  "without a push service or an advertising account the page talks to nobody else",
  async ({ page }) => {
    const hosts = new Set<string>();
    page.on("request", (request) => hosts.add(new URL(request.url()).origin));
    // Waiting for a quiet network lets requests made after the load count too.
    await page.goto("/", { waitUntil: "networkidle" });
    expect([...hosts]).toEqual([new URL(page.url()).origin]);
  },
);

journey("the dark theme is there before the program, and stays", async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem("tessaro-theme", "dark"));
  // Holds the program's scripts back until the loader's colour has been read.
  const held = Promise.withResolvers<void>();
  await page.route(PROGRAM, async (route) => {
    await held.promise;
    await route.continue();
  });
  // The load event would wait for the held scripts and never come, so the journey goes on as soon
  // as the response has begun.
  await page.goto("/", { waitUntil: "commit" });
  const background = (selector: string) =>
    page.locator(selector).evaluate((element) => getComputedStyle(element).backgroundColor);
  const dark = await background(".full-page-loader");
  expect(dark).not.toBe("rgb(255, 255, 255)");
  held.resolve();
  // White text on the heading shows that the program, once released, kept the dark theme.
  await expect(page.getByRole("heading")).toHaveCSS("color", "rgb(255, 255, 255)");
});
