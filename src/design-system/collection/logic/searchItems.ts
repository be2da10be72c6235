// Finds records by any text or number that they hold, whatever its case and accents.
import { foldText } from "../../../../rules/foldText.ts";
import { runWhenIdle } from "../../../core/device/runWhenIdle.ts";
import { readHtmlAsLine } from "../../../core/values/htmlTexts.ts";

/** The order stays. A search text of nothing but blanks finds everything. */
export function searchItems<Item extends object>(items: readonly Item[], searchText: string): Item[] {
  const wanted = foldText(searchText).trim();
  return wanted === "" ? [...items] : items.filter((item) => getFoldedText(item).includes(wanted));
}

/** Takes a few milliseconds. */
const RECORDS_AT_ONCE = 400;

/** Reads long lists while nobody waits, so that the first search is as quick as the next. Gives its end. */
export function prepareSearch(items: readonly object[]): () => void {
  let next = 0;
  const readOn = () => {
    for (const item of items.slice(next, next + RECORDS_AT_ONCE)) getFoldedText(item);
    next += RECORDS_AT_ONCE;
    if (next < items.length) runWhenIdle(readOn);
  };
  runWhenIdle(readOn);
  return () => {
    next = items.length;
  };
}

/** Records are never changed, only replaced: a record's text lives and goes with it. */
const foldedTexts = new WeakMap<object, string>();

function getFoldedText(item: object): string {
  let text = foldedTexts.get(item);
  if (text === undefined) {
    // Texts that are only added up are put together when first searched, which takes the time of many searches.
    text = [...foldValues(item)].join("\n");
    foldedTexts.set(item, text);
  }
  return text;
}

/** Ids and moments, whose digits are in every record, and what the customer of a payment held beside it. */
const HIDDEN_FIELD = /^id$|Ids?$|At$|^customerMembershipSnapshot$/;
/** These stand on receipts, in links and in columns. */
const SHOWN_IDS = ["paymentId", "campaignId", "bookingId", "templateId", "billPlzId"];
/** Numbers from here on are moments, in Unix seconds. */
const FIRST_MOMENT = 1e9;

function* foldValues(value: unknown): Generator<string> {
  if (typeof value === "string" && !value.startsWith("data:")) yield foldText(readText(value));
  if (typeof value === "number" && value < FIRST_MOMENT) yield String(value);
  if (typeof value !== "object" || value === null) return;
  for (const [key, inner] of Object.entries(value)) {
    if (!HIDDEN_FIELD.test(key) || SHOWN_IDS.includes(key)) yield* foldValues(inner);
  }
}

/** Rich text is found by what people read of it. */
const readText = (text: string) => (text.includes("</") ? readHtmlAsLine(text) : text);
