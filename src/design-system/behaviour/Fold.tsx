import clsx from "clsx";
import { type ReactNode, useRef, useState } from "react";
import styles from "./Fold.module.css";
import { usePresence } from "./usePresence.ts";

export type FoldProps = {
  isOpen: boolean;
  /** For the `aria-controls` of what opens it. */
  id?: string | undefined;
  /** Of the box round the content. */
  className?: string | undefined;
  children: ReactNode;
};

/** Unfolds what it holds, and folds it away again. What is open from the start simply stands there. */
export function Fold({ isOpen, id, className, children }: FoldProps) {
  const fold = useRef<HTMLDivElement>(null);
  const [isOpenSinceStart, setOpenSinceStart] = useState(isOpen);
  if (isOpenSinceStart && !isOpen) setOpenSinceStart(false);
  const { isDrawn, isLeaving } = usePresence(isOpen, fold);
  if (!isDrawn) return null;
  return (
    <div
      ref={fold}
      id={id}
      inert={isLeaving}
      className={clsx(styles.fold, !isOpenSinceStart && styles.opening, isLeaving && styles.closing)}
    >
      <div className={className}>{children}</div>
    </div>
  );
}
