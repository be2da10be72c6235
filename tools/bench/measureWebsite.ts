// What the mini-site's builder asks for when it opens, and what typing in one of its panels draws.
import type { Page, Response } from "playwright";
import type { Bench } from "./Bench.ts";

const BUILDER = "/settings/miniprogram/customisation";
const DOCUMENTS = /\/(client\/settings\/bookingWebsite|s\/W_C_1)$/;
/** Words that nothing but the text editor and the colour picker has in its code. */
const HEAVY_PARTS = /ProseMirror|hsba\(219, 58%, 93%, 0\.75\)/;

export const bench: Bench = async ({ openBusy }) => {
  const page = await openBusy();
  const scripts: Response[] = [];
  let reads = 0;
  page.on("response", (response) => {
    const { pathname } = new URL(response.url());
    if (pathname.endsWith(".js")) scripts.push(response);
    if (DOCUMENTS.test(pathname)) reads += 1;
  });

  await page.goto(`${BUILDER}?panelId=header`);
  await page.getByTestId("device-preview").waitFor();
  const opening = reads;
  const heavyParts = await countHeavyParts(scripts);
  await page.getByTestId("device-preview").getByText("Promotional Message").click();
  await page.locator(".ProseMirror").waitFor();
  if ((await countHeavyParts(scripts)) === 0) throw new Error("The text editor was not seen to arrive");

  await page.goto(`${BUILDER}?panelId=social-media-icons`);
  const redrawn = await countRedrawnWidgets(page);
  return [
    ["reads of its two documents with which the builder opens", opening, 2],
    ["scripts of the text editor and the colour picker that it opens with", heavyParts, 0],
    ["sections of the canvas that typing in a panel draws again", redrawn, 0],
  ];
};

async function countHeavyParts(scripts: Response[]): Promise<number> {
  const codes = await Promise.all(scripts.map((script) => script.text().catch(() => "")));
  return codes.filter((code) => HEAVY_PARTS.test(code)).length;
}

async function countRedrawnWidgets(page: Page): Promise<number> {
  const field = page.getByRole("textbox", { name: /Instagram/ });
  // The first key tells the page that there is something to save.
  await field.pressSequentially("h");
  await page.waitForTimeout(2000);
  // React gives an element new props whenever it draws it, also where nothing changes on the screen.
  const readRedrawn = await page.evaluateHandle(() => {
    const widgets = [...document.querySelectorAll("[data-testid=device-preview] > div > div")];
    const readProps = (widget: Element) =>
      Object.entries(widget).find(([key]) => key.startsWith("__reactProps"))?.[1];
    const before = widgets.map(readProps);
    return () => ({
      all: widgets.length,
      redrawn: widgets.filter((widget, place) => readProps(widget) !== before[place]).length,
    });
  });
  await field.pressSequentially("ttps", { delay: 100 });
  const { all, redrawn } = await readRedrawn.evaluate((read) => read());
  if (all === 0) throw new Error("The canvas has no sections");
  return redrawn;
}
