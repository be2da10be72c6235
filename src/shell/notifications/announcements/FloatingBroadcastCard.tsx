/*
 * Shows the card for as long as usePresence has it drawn, which may outlast isVisible.
 */
import clsx from "clsx";
import { useRef } from "react";
import { usePresence } from "../../../design-system/behaviour/usePresence.ts";
import styles from "./announcements.module.css";
import { BroadcastCard } from "./BroadcastCard.tsx";
import type { FloatingBroadcastProps } from "./FloatingBroadcastProps.ts";

/** Lies over a corner of the page. */
export function FloatingBroadcastCard({ isVisible = true, ...card }: FloatingBroadcastProps) {
  const ref = useRef<HTMLDivElement>(null);
  const { isDrawn, isLeaving } = usePresence(isVisible, ref);
  if (!isDrawn) return null;
  // While it leaves, the card is still seen but inert, so it takes neither clicks nor focus and
  // its close button cannot be pressed a second time.
  return (
    <div ref={ref} inert={isLeaving} className={clsx(styles.floating, isLeaving && styles.leaving)}>
      <BroadcastCard {...card} />
    </div>
  );
}
