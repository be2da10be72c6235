import { ColorArea as Area, type ColorAreaProps, ColorThumb } from "react-aria-components/ColorArea";
import styles from "./colors.module.css";

export type { ColorAreaProps };

/** Two channels of a colour at once: one from left to right, one from bottom to top. */
export function ColorArea(props: Omit<ColorAreaProps, "className" | "style" | "children">) {
  return (
    <Area
      {...props}
      className={styles.area}
      style={({ defaultStyle, isDisabled }) =>
        isDisabled ? { ...defaultStyle, background: "" } : defaultStyle
      }
    >
      <ColorThumb className={styles.thumb} />
    </Area>
  );
}
