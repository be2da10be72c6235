import { WordMark } from "../brand/WordMark.tsx";
import styles from "./LogoText.module.css";

export type LogoTextProps = {
  /** "icon" is the first letter alone. */
  variant?: "text" | "icon";
  size?: keyof typeof SIZES;
};

const SIZES = {
  S: styles.small,
  M: styles.medium,
  L: styles.large,
  s: styles.small,
  m: styles.medium,
  l: styles.large,
};

/** The name of the product, as high as a heading. */
export function LogoText({ variant, size = "M" }: LogoTextProps) {
  return <WordMark firstLetterOnly={variant === "icon"} className={SIZES[size]} />;
}
