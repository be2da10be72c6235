import clsx from "clsx";
import { PressArea, type PressAreaProps } from "../behaviour/PressArea.tsx";
import styles from "./imageUploader.module.css";

export type ImageCardProps = Omit<PressAreaProps, "onPress" | "onClick"> & {
  state?: "normal" | "active" | "disabled" | undefined;
  onClick?: (() => void) | undefined;
};

/** A dashed tile that fills its place, and is pressed as a whole. */
export function ImageCard({ state = "normal", onClick, className, ...rest }: ImageCardProps) {
  const tile = { ...rest, className: clsx(styles.card, state === "active" && styles.active, className) };
  return state === "disabled" || !onClick ? <div {...tile} /> : <PressArea {...tile} onPress={onClick} />;
}
