import { WordMark } from "../brand/WordMark.tsx";
import styles from "./LogoText.module.css";

export type LogoTextProps = {
  /** "icon" is the first letter alone. */
  variant?: "text" | "icon";
  size?: "S" | "M" | "L" | "s" | "m" | "l";
};

/** The name of the product, as high as a heading. */
export function LogoText({ variant, size = "M" }: LogoTextProps) {
  return <WordMark firstLetterOnly={variant === "icon"} className={styles[size.toUpperCase()]} />;
}
