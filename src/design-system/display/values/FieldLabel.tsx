/*
 * Draws a label in one of two ways: as the `InputLabel` of a field, or as h5 text with an optional
 * hotspot beside it.
 */
import type { ReactNode } from "react";
import { InputLabel, type InputLabelProps } from "../../fields/InputLabel.tsx";
import { Text, type TextProps } from "../../typography/Text.tsx";
import styles from "./values.module.css";

export type FieldLabelProps =
  ({ variant: "input" } & InputLabelProps) | ({ variant?: "default"; hotspot?: ReactNode } & TextProps);

/** Names a value, or as "input" the field that it stands in. */
export function FieldLabel(props: FieldLabelProps) {
  if (props.variant === "input") {
    const { variant: _, ...label } = props;
    return <InputLabel {...label} />;
  }
  // The other props are spread after the preset and theme, so a caller's own `$preset` or
  // `$colorTheme` wins.
  const { variant: _, hotspot, ...text } = props;
  return (
    <div className={styles.label}>
      <Text $preset="h5" $colorTheme="neutral" {...text} />
      {hotspot}
    </div>
  );
}
