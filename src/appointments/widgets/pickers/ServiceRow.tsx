import clsx from "clsx";
import type { CSSProperties } from "react";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./pickers.module.css";

export interface ServiceRowProps {
  name: string | undefined;
  /** One line each; empty ones are left out. */
  facts?: string | undefined;
  description?: string | undefined;
  colorCode: string | undefined;
  /** Its place in a list that draws only what is in view. */
  place?: CSSProperties;
  onPress: () => void;
}

/** A service or one of its variants, to be picked. */
export const ServiceRow = ({ name, facts, description, colorCode, place, onPress }: ServiceRowProps) => (
  <button
    type="button"
    className={clsx(styles.row, styles.tinted, place && styles.placed)}
    style={{ ...place, "--tint": colorCode || undefined } as CSSProperties}
    onClick={onPress}
  >
    <Text $preset="h5" $clampTextRow={1}>
      {name}
    </Text>
    {facts && <Text $clampTextRow={1}>{facts}</Text>}
    {description && (
      <Text $preset="subtitle" $clampTextRow={1}>
        {description}
      </Text>
    )}
  </button>
);
