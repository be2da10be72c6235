import type { ChartX } from "../ChartX.ts";

/** In px, at the size of the labels. */
const LETTER = 6.5;
const IDEOGRAPH = 12;
const Y_AXIS = 70;
/** What the axis of the shortest figures takes. */
const LEAST_Y_AXIS = 40;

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
  // The first ones lean out to the left, and would be cut off at the chart's edge.
  const lengthAt = (index: number) => Math.SQRT2 * (LEAST_Y_AXIS + room * (index + 0.5)) - IDEOGRAPH;
  const tickFormatter = (x: ChartX, index: number) =>
    shorten(write(x), Math.min(LONGEST_LABEL, lengthAt(index)));
  return { height: 112, axis: { tickFormatter, interval: 0, angle: -45, textAnchor: "end" } } as const;
}

function shorten(label: string, longest: number): string {
  if (widthOf(label) <= longest) return label;
  let short = label;
  while (widthOf(short) > longest) short = short.slice(0, -1);
  return `${short.trimEnd()}…`;
}

const widthOf = (label: string) =>
  Array.from(label).reduce((sum, letter) => sum + (letter > "\u2E7F" ? IDEOGRAPH : LETTER), 0);
