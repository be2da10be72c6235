import clsx from "clsx";
import type { ComponentProps } from "react";
import type { FieldSize } from "./FieldSize.ts";
import styles from "./field.module.css";

export type InputContainerProps = ComponentProps<"div"> & {
  $size?: FieldSize | undefined;
  $invalid?: boolean;
  $readMode?: boolean;
};

/** The box round a value. It shows the focus of whatever is typed into inside it. */
export function InputContainer(props: InputContainerProps) {
  const { $size = "large", $invalid, $readMode, className, ...attributes } = props;
  return (
    <div
      className={clsx(
        styles.box,
        styles[$size],
        $invalid && styles.invalid,
        $readMode && styles.readMode,
        className,
      )}
      {...attributes}
    />
  );
}
