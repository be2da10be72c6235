import type { ReactNode } from "react";
import type { IconName } from "../../icons/ICON_REGISTRY.ts";

export interface LabelledValueProps {
  /** A text is drawn in the look's own type. */
  label?: ReactNode;
  /** What it is called where the label is no text. */
  name?: string;
  /** The value; a text or a number is drawn in the look's own type. */
  children?: ReactNode;
  iconName?: IconName;
  /** Goes before the icon. */
  emoji?: string;
  /** Stands beside a label that is a text. */
  hotspot?: ReactNode;
  isFetching?: boolean;
}

export const isWritten = (node: ReactNode): node is string | number =>
  typeof node === "string" || typeof node === "number";

/** The label as the name of what belongs to it. */
export const nameOf = ({ label, name }: LabelledValueProps): string | undefined =>
  isWritten(label) ? String(label) : name;
