import type { ReactNode } from "react";

type Named = { label?: ReactNode; "aria-label"?: string | undefined };

/** For looks without room for a label, which names them all the same. */
export function hideLabel<Props extends Named>(props: Props): Props {
  const { label } = props;
  const name = props["aria-label"] ?? (typeof label === "string" ? label : undefined);
  return { ...props, label: undefined, "aria-label": name };
}
