// What nobody may ever see on a page, whatever it is about.
import type { Page } from "playwright";
import { LANGUAGES, NAMESPACES, readTexts } from "../texts/textFiles.ts";

/**
 * Traces of values that were missing or never filled in, such as "{{name}}". The word boundaries
 * leave a longer word like "NaNcy" alone.
 */
const SLIPS = /\bundefined\b|\bNaN\b|Invalid Date|\[object \w+\]|\{\{[a-zA-Z]+\}\}/;
const ROOT = `${import.meta.dirname}/../..`;

/**
 * The page is read once in the browser and judged here, where the texts are at hand. An empty list
 * means that nothing was found.
 */
export async function findFaults(page: Page): Promise<string[]> {
  const { shown, isBlank, tooWide } = await page.evaluate(readPage);
  return [
    ...(isBlank ? ["is blank"] : []),
    ...(tooWide === undefined ? [] : [`scrolls sideways because of ${tooWide}`]),
    ...shown.filter((text) => SLIPS.test(text)).map((text) => `says "${text}"`),
    ...shown.filter(isKey).map((text) => `shows the text key "${text}"`),
  ];
}

/**
 * Pairs of key and text from all languages in one list, read once when the module loads.
 */
const texts = NAMESPACES.flatMap((namespace) => {
  const byLanguage = readTexts(ROOT, namespace);
  return LANGUAGES.flatMap((language) => [...byLanguage[language]]);
});
/**
 * A shown text that equals one of these is reported, unless it also occurs as a word or a whole
 * text in some language.
 */
const keys = new Set(texts.map(([key]) => key));
/** Whole texts, and the words in them. */
const words = new Set(texts.flatMap(([, text]) => [text, ...text.split(/[^\p{L}\d.-]+/u)]));

/** A key looks like "SaveChanges" or "booking.cancel". Some words that people read do so, too. */
const isKey = (text: string) =>
  !words.has(text) &&
  // The mall's codes and receipts write "CASH".
  !/^[A-Z_]+$/.test(text) &&
  (keys.has(text) || /^[A-Z][a-z]+([A-Z][a-z]+)+$/.test(text));

/**
 * Playwright sends the source of this function to the browser, so it can use nothing from this
 * module, and its result has to survive being serialised.
 */
function readPage() {
  const main = document.querySelector("main") ?? document.body;
  const shown = new Set<string>();
  // A picture, frame or canvas counts as content by itself; otherwise the page is blank until
  // visible text turns up inside main.
  let isBlank = main.querySelector("img, iframe, canvas") === null;
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const text = walker.currentNode.textContent?.trim();
    if (!text || !walker.currentNode.parentElement?.checkVisibility()) continue;
    shown.add(text);
    if (main.contains(walker.currentNode)) isBlank = false;
  }
  // Reads what stands in attributes and inputs. Unlike the text above, it is taken from hidden
  // elements too, and it does not make a page count as filled.
  for (const element of document.body.querySelectorAll(
    "[aria-label], [title], [placeholder], [alt], input",
  )) {
    // The value of a radio button or checkbox is not shown to anybody.
    const value =
      element instanceof HTMLInputElement && !/radio|checkbox/.test(element.type) ? element.value : "";
    for (const name of ["aria-label", "title", "placeholder", "alt"])
      shown.add(element.getAttribute(name) ?? "");
    shown.add(value);
  }

  // Tables and calendars may be wider than the window, and scroll by themselves.
  const isPage = (element: Element) =>
    element === document.scrollingElement ||
    (element.clientWidth > innerWidth * 0.9 &&
      element.clientHeight > innerHeight * 0.5 &&
      /auto|scroll/.test(getComputedStyle(element).overflowX) &&
      !element.matches("[data-scroller], :has(> table, > * > table)"));
  // These widths are rounded to whole pixels, so a difference of one is let pass.
  const wide = [...document.querySelectorAll("*")].find(
    (element) => element.scrollWidth > element.clientWidth + 1 && isPage(element),
  );
  // The right edge of the visible part, plus the same pixel: 0 + 390 + 1 = 391 for a whole page at
  // 390.
  const edge = (wide?.getBoundingClientRect().left ?? 0) + (wide?.clientWidth ?? 0) + 1;
  // Descendants come after their ancestors, so the last one that sticks out is nearer to the cause
  // than the boxes around it. If none does, the scrolling element itself is named.
  const culprit =
    wide &&
    [...wide.querySelectorAll("*")].findLast((element) => element.getBoundingClientRect().right > edge);
  const describe = (element: Element) =>
    `<${element.localName} class="${element.getAttribute("class")}"> "${element.textContent?.slice(0, 40)}"`;
  return { shown: [...shown], isBlank, tooWide: wide && `${describe(culprit ?? wide)} in ${describe(wide)}` };
}
