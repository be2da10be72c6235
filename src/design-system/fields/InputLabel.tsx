import clsx from "clsx";
import type { ComponentProps, ReactNode } from "react";
import styles from "./field.module.css";

export type InputLabelProps = ComponentProps<"label"> & {
  /** Stands after the text. */
  hotspot?: ReactNode;
};

/** Names a field, on the top border of its box. */
export function InputLabel(props: InputLabelProps) {
  const { hotspot, htmlFor, className, style, children, ...attributes } = props;
  return (
    <div className={clsx(styles.label, className)} style={style}>
      <label htmlFor={htmlFor} {...attributes}>
        {children}
      </label>
      {hotspot}
    </div>
  );
}
