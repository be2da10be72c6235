/*
 * Fills the business's library with one drawing for each name in a list of purposes, then sets how
 * many bytes it may hold. The names come mostly from the demo's branches, members, services,
 * products and packages, so a change there changes the library too. One random generator runs
 * through the loop and decides colour, recorded size and age.
 */
import type { AssetPurpose } from "../../../../contracts/services/AssetCalls.ts";
import { quotasOf, storeFile } from "../../../assets.ts";
import type { RecordStore } from "../../../RecordStore.ts";
import { createRandom } from "../../createRandom.ts";
import { DAY } from "../../localTime.ts";
import { DEMO_BUSINESS_ID as businessId, DEMO_BRANCHES } from "../DEMO_BUSINESS.ts";
import { DEMO_MEMBERS } from "../DEMO_MEMBERS.ts";
import { DEMO_PACKAGES } from "../DEMO_PACKAGES.ts";
import { DEMO_PRODUCTS } from "../DEMO_PRODUCTS.ts";
import { DEMO_SERVICES } from "../DEMO_SERVICES.ts";

const MEGABYTE = 1024 ** 2;
/**
 * In bytes: 250 * 1,048,576 = 262,144,000.
 */
const QUOTA = 250 * MEGABYTE;

/** What the business has pictures of. */
const SUBJECTS: [AssetPurpose, string[]][] = [
  ["BusinessLogo", ["Seri Melati"]],
  ["BranchImage", DEMO_BRANCHES.map(({ name = "" }) => name)],
  ["ProfilePic", DEMO_MEMBERS.map(({ userFirstName = "" }) => userFirstName)],
  ["ServiceImage", DEMO_SERVICES.slice(0, 20).map(({ name = "" }) => name)],
  ["ProductImage", DEMO_PRODUCTS.slice(0, 18).map(({ name = "" }) => name)],
  ["PackageImage", DEMO_PACKAGES.map(({ name = "" }) => name)],
  ["DiscountImage", ["Members' week", "Raya special"]],
  ["VoucherImage", ["Birthday voucher"]],
  ["Miniprogram", ["Opening banner", "Gallery"]],
];

const COLOURS = ["#c98b70", "#8d7a9e", "#6f9a8d", "#b5838d", "#7c8ba1", "#a08a5b"];

/** Drawings that stand for photographs, and weigh as much in the list. */
export function seedFiles(store: RecordStore, now: number): void {
  // The files share one generator and draw colour, size and age in that order. A name added in the
  // middle therefore shifts the draws of those after it. The size is not measured from the
  // drawing: a draw of 20 is recorded as 2,097,152 bytes.
  const random = createRandom("library");
  const files = SUBJECTS.flatMap(([filePurpose, names]) => names.map((name) => ({ filePurpose, name })));
  // The place counts across all purposes and keeps apart names that shorten to the same text. The
  // logo comes first and becomes "seri-melati-1.svg".
  for (const [place, { filePurpose, name }] of files.entries()) {
    storeFile(store, {
      businessId,
      name: `${name.toLowerCase().replace(/[^a-z0-9]+/g, "-")}-${place + 1}.svg`,
      content: drawSign(name, random.pick(COLOURS)),
      fileType: "image/svg+xml",
      filePurpose,
      sizeBytes: Math.round(random.integer(15, 43) * 0.1 * MEGABYTE),
      at: now - random.integer(2, 400) * DAY,
    });
  }
  quotasOf(store).put(businessId, businessId, { maxBytes: QUOTA });
}

const drawSign = (text: string, colour: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 240"><path fill="${colour}" d="M0 0h320v240H0z"/>
<circle cx="160" cy="104" r="52" fill="#fff" opacity=".25"/><text x="160" y="122" font-size="52" fill="#fff"
text-anchor="middle" font-family="Georgia,serif">${text[0]}</text><text x="160" y="204" font-size="18" fill="#fff"
text-anchor="middle" font-family="sans-serif">${escapeMarkup(text)}</text></svg>`;

/**
 * One pass over the text, so the "&" of a reference just written is not escaped again: "A & B"
 * becomes "A &#38; B".
 */
const escapeMarkup = (text: string) => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);
