// What nobody may ever see on a page, whatever it is about.
import type { Page } from "playwright";
import { type Language, NAMESPACES, readTexts } from "../texts/textFiles.ts";

const SLIPS = /\bundefined\b|\bNaN\b|Invalid Date|\[object \w+\]|\{\{[a-zA-Z]+\}\}/;
const ROOT = `${import.meta.dirname}/../..`;

export async function findFaults(page: Page, language: Language): Promise<string[]> {
  const { texts, isBlank, tooWide } = await page.evaluate(readPage);
  const isKey = knowKeys(language);
  return [
    ...(isBlank ? ["is blank"] : []),
    ...(tooWide === undefined ? [] : [`scrolls sideways because of ${tooWide}`]),
    ...texts.filter((text) => SLIPS.test(text)).map((text) => `says "${text}"`),
    ...texts.filter(isKey).map((text) => `shows the text key "${text}"`),
  ];
}

const known = new Map<Language, (text: string) => boolean>();

/** A key looks like "SaveChanges" or "booking.cancel". Some words that people read do so, too. */
function knowKeys(language: Language): (text: string) => boolean {
  const found = known.get(language);
  if (found !== undefined) return found;
  const texts = NAMESPACES.flatMap((namespace) => [...readTexts(ROOT, namespace)[language]]);
  // Whole texts, and the words in them.
  const words = new Set(texts.flatMap(([, text]) => [text, ...text.split(/[^\p{L}\d.-]+/u)]));
  const keys = new Set(texts.map(([key]) => key));
  // The mall's codes and receipts write "CASH".
  const isKey = (text: string) =>
    !words.has(text) &&
    !/^[A-Z_]+$/.test(text) &&
    (keys.has(text) || /^[A-Z][a-z]+([A-Z][a-z]+)+$/.test(text));
  known.set(language, isKey);
  return isKey;
}

function readPage() {
  const main = document.querySelector("main") ?? document.body;
  const texts = new Set<string>();
  let isBlank = main.querySelector("img, iframe, canvas") === null;
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const text = walker.currentNode.textContent?.trim();
    if (!text || !walker.currentNode.parentElement?.checkVisibility()) continue;
    texts.add(text);
    if (main.contains(walker.currentNode)) isBlank = false;
  }
  for (const element of document.body.querySelectorAll(
    "[aria-label], [title], [placeholder], [alt], input",
  )) {
    const value =
      element instanceof HTMLInputElement && !/radio|checkbox/.test(element.type) ? element.value : "";
    for (const name of ["aria-label", "title", "placeholder", "alt"])
      texts.add(element.getAttribute(name) ?? "");
    texts.add(value);
  }

  // Tables and calendars may be wider than the window, and scroll by themselves.
  const isPage = (element: Element) =>
    element === document.scrollingElement ||
    (element.clientWidth > innerWidth * 0.9 &&
      element.clientHeight > innerHeight * 0.5 &&
      /auto|scroll/.test(getComputedStyle(element).overflowX) &&
      !element.matches("[data-scroller], :has(> table, > * > table)"));
  const wide = [...document.querySelectorAll("*")].find(
    (element) => element.scrollWidth > element.clientWidth + 1 && isPage(element),
  );
  const edge = (wide?.getBoundingClientRect().left ?? 0) + (wide?.clientWidth ?? 0) + 1;
  const culprit =
    wide &&
    [...wide.querySelectorAll("*")].findLast((element) => element.getBoundingClientRect().right > edge);
  const describe = (element: Element) =>
    `<${element.localName} class="${element.getAttribute("class")}"> "${element.textContent?.slice(0, 40)}"`;
  return { texts: [...texts], isBlank, tooWide: wide && `${describe(culprit ?? wide)} in ${describe(wide)}` };
}
