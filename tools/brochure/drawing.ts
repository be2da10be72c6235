// What the scenes are drawn with.
import { readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { formatMoney } from "../../src/core/money/formatMoney.ts";

/**
 * The slash at the end is needed, because `icon` puts the name right behind it.
 */
const ICONS = fileURLToPath(
  new URL("../../node_modules/@phosphor-icons/core/assets/regular/", import.meta.url),
);

/**
 * Puts the SVG itself into the markup. A name without a file throws.
 */
export const icon = (name: string) => readFileSync(`${ICONS}${name}.svg`, "utf8");

/**
 * Sets a comma before each three digits counted back from the decimal point: 12345.60 becomes
 * 12,345.60. A missing amount counts as zero.
 */
export const money = (amount = 0) => formatMoney(amount, "myr").replace(/\B(?=(\d{3})+\.)/g, ",");

/**
 * 920 gives 15:20 and 605 gives 10:05; the hour is not padded.
 */
export const clock = (minutes: number) =>
  `${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, "0")}`;

/** "Wei Ling" of "Wei Ling Tan": enough among colleagues. */
export const firstName = (name: string) => name.split(/ (?:bin|binti|a\/l|a\/p|anak) | \S+$/)[0] ?? name;

/**
 * Leaves the family name out: "Nurul Aisyah binti Rahman" gives NA.
 */
export const initials = (name: string) =>
  `<i class="avatar">${firstName(name)
    .split(" ")
    .map((word) => word[0])
    .join("")
    .slice(0, 2)}</i>`;

/**
 * Joins with nothing, since an array put straight into a template would bring commas.
 */
export const each = <Item>(items: readonly Item[], draw: (item: Item, index: number) => string) =>
  items.map(draw).join("");

export const drawLine = (label: string, value: string) =>
  `<div class="line"><span>${label}</span><b>${value}</b></div>`;

export const drawMeter = (share: number) => `<div class="meter"><i style="width:${100 * share}%"></i></div>`;

/**
 * Each name is both the icon's file and what a scene passes as `page` to be marked as open.
 */
const MENU = ["house", "calendar-dots", "shopping-cart", "users", "book-open-text", "chart-bar"];

/** The dashboard's window, with the page that is open marked in its menu. */
export const drawWindow = (page: string, title: string, content: string, place = "Bangsar") => `
  <nav><b class="mark"></b>${each(MENU, (name) => `<i class="${name === page ? "open" : ""}">${icon(name)}</i>`)}</nav>
  <section>
    <header><h1>${title}</h1><span>${icon("storefront")} ${place}</span>${initials("Nurul Aisyah binti Rahman")}</header>
    <main>${content}</main>
  </section>`;
