/*
 * Draws the shared box of a help card, with a badge inside it when a type is given. One bundle of
 * class and children goes to either a pressable area or a plain div, so both look the same.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { Badge } from "../badges/Badge.tsx";
import { PressArea } from "../behaviour/PressArea.tsx";
import { findHelpBadge } from "./HelpCardItem.ts";
import type { HelpCardProps } from "./HelpCardProps.ts";
import styles from "./helpCards.module.css";

interface HelpCardFrameProps extends Pick<HelpCardProps, "item" | "type" | "onClick"> {
  className?: string | undefined;
  children: ReactNode;
}

/** The box of a card, pressed as a whole, with its badge at the top right. */
export function HelpCardFrame({ item, type, onClick, className, children }: HelpCardFrameProps) {
  const card = {
    className: clsx(styles.card, className),
    children: (
      <>
        {type && (
          <div className={styles.badge}>
            <Badge size="small" {...findHelpBadge(type)} />
          </div>
        )}
        {children}
      </>
    ),
  };
  // Only a card with a handler becomes pressable, and it is then announced by the item's title
  // rather than by all the text inside it.
  return onClick ? <PressArea {...card} aria-label={item.title} onPress={onClick} /> : <div {...card} />;
}
