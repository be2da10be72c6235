/*
 * Draws a tree of sketch parts as nested spans, calling itself for the parts that hold further
 * parts.
 */
import { withKeys } from "../../../../core/values/withKeys.ts";
import styles from "./canvas.module.css";
import type { Sketch } from "./WIDGET_SKETCHES.ts";

export interface WidgetSketchProps {
  parts: readonly Sketch[];
}

/** The grey boxes of a section, one below the other. */
export function WidgetSketch({ parts }: WidgetSketchProps) {
  return withKeys(parts, JSON.stringify).map(([key, part]) => {
    // A part without `parts` is a leaf with its own width and height, and ends the recursion.
    if (!("parts" in part)) {
      const { look, width, height } = part;
      return <span key={key} className={styles[look]} style={{ width, height }} />;
    }
    return (
      <span key={key} className={styles[part.look]}>
        <WidgetSketch parts={part.parts} />
      </span>
    );
  });
}
