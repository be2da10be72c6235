/*
 * Cuts a flat list of emojis into titled lines and steps through them with arrow keys. A position
 * is an index into the flat list and titles take none, so findRow can match a position to its line
 * by `first`, and moveInRows drops the titles before it counts lines.
 */
import type { Emoji } from "./emojiData.ts";

/** A title, or the emojis of one line with the position of the first among all of them. */
export type EmojiRow = { title: string } | { emojis: readonly Emoji[]; first: number };

export function layOutEmojis(emojis: readonly Emoji[], columns: number): EmojiRow[] {
  const rows: EmojiRow[] = [];
  let first = 0;
  while (first < emojis.length) {
    const group = emojis[first]?.group ?? "";
    if (group !== emojis[first - 1]?.group) rows.push({ title: group });
    // A line ends early where the next group begins: for groups A, A, B and 3 columns the first
    // line takes two emojis, and B starts at position 2 under its own title.
    const rest = emojis.slice(first, first + columns);
    const end = rest.findIndex((emoji) => emoji.group !== group);
    const line = end === -1 ? rest : rest.slice(0, end);
    rows.push({ emojis: line, first });
    // This moves on only if the line holds something, so `columns` must be at least 1.
    first += line.length;
  }
  return rows;
}

export const findRow = (rows: readonly EmojiRow[], position: number): number =>
  rows.findLastIndex((row) => "first" in row && row.first <= position);

/** Where an arrow key leads from a position; nothing is above the first line. */
export function moveInRows(rows: readonly EmojiRow[], position: number | undefined, key: string) {
  const lines = rows.filter((row) => "first" in row);
  const last = (lines.at(-1)?.first ?? 0) + (lines.at(-1)?.emojis.length ?? 0) - 1;
  if (last < 0) return undefined;
  if (position === undefined) return key === "ArrowDown" ? 0 : undefined;
  if (key === "ArrowLeft") return Math.max(position - 1, 0);
  if (key === "ArrowRight") return Math.min(position + 1, last);
  const index = findRow(lines, position);
  const column = position - (lines[index]?.first ?? 0);
  const next = lines[key === "ArrowDown" ? index + 1 : index - 1];
  if (!next) return key === "ArrowDown" ? position : undefined;
  // A shorter line is entered at its end: column 5 above a line of 3 emojis leads to column 2.
  return next.first + Math.min(column, next.emojis.length - 1);
}
