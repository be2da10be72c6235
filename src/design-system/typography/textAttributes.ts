import clsx from "clsx";
import type { CSSProperties } from "react";
import colors from "./colorTheme.module.css";
import type { TextColorTheme } from "./TextColorTheme.ts";
import styles from "./text.module.css";

export type TextPreset =
  | "pLarge"
  | "p"
  | "pSmall"
  | "subtitle"
  | "h0"
  | "h1"
  | "h2"
  | "h3"
  | "h4"
  | "h5"
  | "receipt-big"
  | "receipt-medium"
  | "receipt-small";

export type TextLooks = {
  $preset?: TextPreset;
  $colorTheme?: TextColorTheme;
  /** The most lines to show; a longer text ends in an ellipsis. */
  $clampTextRow?: number;
  className?: string;
  style?: CSSProperties;
};

/** The looks as class and style, beside everything else that the element was given. */
export function textAttributes<Rest>(props: TextLooks & Rest) {
  const { $preset = "p", $colorTheme, $clampTextRow, className, style, ...rest } = props;
  return {
    ...rest,
    className: clsx(
      styles.text,
      styles[$preset] ?? styles.p,
      $clampTextRow && styles.clamped,
      $clampTextRow === 1 && styles.oneLine,
      $colorTheme && colors[$colorTheme],
      className,
    ),
    style: $clampTextRow ? { ...style, WebkitLineClamp: $clampTextRow } : style,
  };
}
