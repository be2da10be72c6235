import { type Color, parseColor as readColor } from "react-stately/Color";

/** Where the picker begins when there is no colour to begin from. */
export const DEFAULT_PICKER_COLOR = "hsba(219, 58%, 93%, 0.75)";

/** What comes along invisibly when a text is copied from a page or a message. */
const INVISIBLE = /[\u00A0\u00AD\u200B-\u200D\u2060\uFEFF]/g;

/** Reads hex, rgb, hsl and hsb texts, with commas or without. Null is no colour. */
export function parseColor(text: string | null | undefined): Color | null {
  const visible = (text ?? "").replace(INVISIBLE, "").trim();
  const [, name, values = ""] = /^(\w+)\(([^)]*)\)$/.exec(visible) ?? [];
  const trimmed = values.trim();
  try {
    return readColor(
      name ? `${name}(${trimmed.includes(",") ? trimmed : trimmed.replace(/\s+/g, ", ")})` : visible,
    );
  } catch {
    return null;
  }
}
