// One file with every registered icon, in both weights: "add" is the outline of the icon `add`, "add-fill" its solid form.
import { readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { ICON_REGISTRY } from "./ICON_REGISTRY.ts";

const GRID = [48, 104, 160, 216];

// Our own drawings look the same in both weights.
const OWN_GLYPHS: Record<string, string> = {
  ViewMonthIcon: GRID.flatMap((y) => GRID.map((x) => `<circle cx="${x}" cy="${y}" r="12"/>`)).join(""),
  ViewWeekIcon: lines("M40 40V216M84 40V216M128 40V216M172 40V216M216 40V216"),
  ViewDayIcon: lines("M88 40V216M88 72H192M88 128H192M88 184H192"),
  ViewAgendaIcon: lines("M40 56H216M40 109H216M40 162H216M40 215H216"),
  ViewSlotIcon: lines("M56 40V216M128 40V216M200 40V216M56 104H200M56 168H200"),
};

export function drawIconSprite(): string {
  // Names that share a glyph stand side by side, where they compress to almost nothing.
  const icons = Object.entries(ICON_REGISTRY).sort(([, one], [, other]) => one.localeCompare(other));
  const drawings = icons.map(
    ([name, glyph]) => named(name, draw(glyph, "regular")) + named(`${name}-fill`, draw(glyph, "fill")),
  );
  // Every start reads this file. Not displayed, it needs no styles and no layout of its own.
  return `<svg xmlns="http://www.w3.org/2000/svg" display="none">${drawings.join("")}</svg>`;
}

/** Only several shapes need a group around them. */
function named(id: string, shapes: string): string {
  const isOneShape = shapes.lastIndexOf("<") === 0;
  return isOneShape ? shapes.replace(" ", ` id="${id}" `) : `<g id="${id}">${shapes}</g>`;
}

function draw(glyph: string, weight: "regular" | "fill"): string {
  const own = OWN_GLYPHS[glyph];
  if (own !== undefined) return own;
  const file = `${weight}/${glyph}${weight === "fill" ? "-fill" : ""}.svg`;
  return readFileSync(
    fileURLToPath(import.meta.resolve(`@phosphor-icons/core/assets/${file}`)),
    "utf8",
  ).replace(/<svg.*?>|<\/svg>/g, "");
}

function lines(path: string): string {
  return `<path d="${path}" fill="none" stroke="currentColor" stroke-width="16" stroke-linecap="round"/>`;
}
