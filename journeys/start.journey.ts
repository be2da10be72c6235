import { expect } from "playwright/test";
import { journey } from "./journey.ts";

const PROGRAM = "**/assets/*.js";

journey("a program that never arrives is reported after ten seconds", async ({ page }) => {
  await page.clock.install({ time: 0 });
  await page.clock.pauseAt(1);
  await page.route(PROGRAM, (route) => route.abort());
  await page.goto("/");
  await page.clock.runFor(9_900);
  await expect(page.locator("#root")).toBeEmpty();
  await page.clock.runFor(100);
  await expect(page.locator("#root")).toHaveText("App mount timeout (10s). Check console for errors.");
});

journey("a program that breaks at once says so, as text", async ({ page }) => {
  await page.route(PROGRAM, (route) =>
    route.fulfill({ contentType: "text/javascript", body: 'throw new Error("<b>no luck</b>")' }),
  );
  await page.goto("/");
  await expect(page.locator("#root")).toHaveText(
    /^GLOBAL ERROR:\s+Uncaught Error: <b>no luck<\/b>\s+http.+\.js:1$/,
  );
});
