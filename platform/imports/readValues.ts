// Texts of a file as what they stand for. What cannot be read is refused, and its row with it.
import type { CatalogueStatus } from "../../contracts/catalogue.ts";
import type { TAG_PURPOSE } from "../../contracts/customers.ts";
import type { TagLabel } from "../../contracts/records/Tag.ts";
import { saveTag } from "../customers/changeTags.ts";
import { toPlainAmount } from "../money.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { type ImportDesk, remember } from "./ImportDesk.ts";

/**
 * Only the empty text counts as missing. The name in `what` goes into the message, so that whoever
 * uploads the file can tell which column is meant.
 */
export function readText(text: string, what: string): string {
  if (text === "") throw new Refusal(400, `The ${what} is missing`);
  return text;
}

/**
 * Goes through readText first because Number("") is 0: an empty cell would otherwise pass as a
 * zero. "12abc" becomes NaN and "1e999" becomes Infinity, and the check for a finite number
 * refuses both.
 */
export function readNumber(text: string, what: string): number {
  const number = Number(readText(text, what));
  if (Number.isFinite(number)) return number;
  throw new Refusal(400, `The ${what} "${text}" is no number`);
}

export const currencyOf = ({ store, businessId }: ImportDesk) =>
  shelfOf(store, "businesses").get(businessId, businessId)?.currency;

/**
 * In a currency without cents "12,500" becomes "12500" before it is read. In others the text stays
 * as it is, so the same cell is refused as no number. A price of 0 is allowed.
 */
export function readPrice(text: string, currency: string | undefined): number {
  const price = readNumber(toPlainAmount(text, currency), "price");
  if (price >= 0) return price;
  throw new Refusal(400, `The price "${text}" is below 0`);
}

/** Undefined where the file says nothing. */
export const readCount = (text: string, what: string): number | undefined => {
  // Emptiness is tested here, ahead of readNumber, which would refuse it as missing.
  const count = text === "" ? undefined : readNumber(text, what);
  // "3.0" is read as 3, while "2.5" and "-1" are refused.
  if (count === undefined || (Number.isInteger(count) && count >= 0)) return count;
  throw new Refusal(400, `The ${what} "${text}" is no whole number from 0 up`);
};

export function readStatus(text: string): CatalogueStatus {
  // An empty cell means active, and case does not matter: "Inactive" is read as inactive.
  const status = text.toLowerCase() || "active";
  if (status === "active" || status === "inactive") return status;
  throw new Refusal(400, `The status "${text}" is neither active nor inactive`);
}

/** A tag that the business does not have yet is made. */
export function readTags(desk: ImportDesk, text: string, purpose: TAG_PURPOSE): TagLabel[] {
  const { store, businessId, now } = desk;
  // The purpose is part of the key, since the list under it holds tags of that purpose alone.
  const tags = remember(desk, `tags ${purpose}`, () =>
    shelfOf(store, "tags")
      .list(businessId)
      .filter((tag) => tag.purpose === purpose),
  );
  // Pieces that are blank after trimming vanish: "VIP, ,Regular," gives VIP and Regular.
  const labels = text.split(",").flatMap((label) => label.trim() || []);
  return [...new Set(labels)].map((label) => {
    const known = tags.find((tag) => tag.label?.toLowerCase() === label.toLowerCase());
    // The label goes back as the business spells it, not as the file does.
    if (known) return { tagId: known.tagId, label: known.label };
    const made = saveTag(
      store,
      {
        tagId: "create",
        label,
        text: { en: label },
        purpose,
        businessId,
        businessPurposeId: `${businessId}${purpose}`,
      },
      now(),
    );
    // The Set above tells "VIP" and "vip" apart. With the new tag in the list, the second spelling
    // finds it instead of making another.
    tags.push(made);
    return { tagId: made.tagId, label };
  });
}
