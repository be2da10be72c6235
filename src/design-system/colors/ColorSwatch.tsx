import styles from "./colors.module.css";

/** A small square in a colour, or in the neutral one where there is none. */
export function ColorSwatch({ color }: { color: string | undefined }) {
  return <span className={styles.swatch} style={{ background: color }} />;
}
