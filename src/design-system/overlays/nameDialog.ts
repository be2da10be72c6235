import type { DialogProps } from "./OverlayProps.ts";

/** The attributes that name a dialog to screen readers. One with a header is named by that. */
export function nameDialog(
  props: Pick<DialogProps, "header" | "aria-label" | "aria-labelledby">,
  fallback: string,
) {
  if (props.header) return {};
  const labelId = props["aria-labelledby"];
  return labelId ? { "aria-labelledby": labelId } : { "aria-label": props["aria-label"] ?? fallback };
}
