import type { ChartX } from "../ChartX.ts";

/** In px, at the size of the labels. */
const LETTER = 6.5;
const IDEOGRAPH = 12;
const Y_AXIS = 70;

/** More than these are left to the library, which shows some of them. */
const MOST_LABELS = 12;
const LONGEST_LABEL = 118;

/** Names that have no room beside each other stand at an angle, so that every bar keeps its own. */
export function tiltLabels(places: readonly ChartX[], write: (x: ChartX) => string, chartWidth: number) {
  const room = (chartWidth - Y_AXIS) / places.length;
  const hasRoom = places.every((x) => widthOf(write(x)) <= room);
  if (chartWidth === 0 || hasRoom || places.length > MOST_LABELS) {
    return { height: 30, axis: { tickFormatter: write } };
  }
  const tickFormatter = (x: ChartX) => shorten(write(x));
  return { height: 102, axis: { tickFormatter, interval: 0, angle: -45, textAnchor: "end" } } as const;
}

function shorten(label: string): string {
  if (widthOf(label) <= LONGEST_LABEL) return label;
  let short = label;
  while (widthOf(short) > LONGEST_LABEL) short = short.slice(0, -1);
  return `${short.trimEnd()}…`;
}

const widthOf = (label: string) =>
  Array.from(label).reduce((sum, letter) => sum + (letter > "\u2E7F" ? IDEOGRAPH : LETTER), 0);
