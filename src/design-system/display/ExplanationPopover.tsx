/*
 * Turns the given words into a button that opens a card with their explanation. PopoverTrigger
 * handles opening and closing, so no state is kept here.
 */
import type { CSSProperties, ReactNode } from "react";
import type { Placement } from "react-aria/useOverlayPosition";
import { IconButton } from "../buttons/IconButton.tsx";
import { PopoverCard } from "../popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../popovers/PopoverTrigger.tsx";
import styles from "./ExplanationPopover.module.css";

export type ExplanationPopoverProps = {
  /** The words that need explaining. */
  children: ReactNode;
  /**
   * Goes into the card as it is, without the Text that InfoPopover puts around its description, so
   * a caller who wants a certain preset brings it along.
   */
  explanation: ReactNode;
  placement?: Placement;
  maxWidth?: CSSProperties["maxWidth"];
};

export function ExplanationPopover(props: ExplanationPopoverProps) {
  const { children, explanation, placement = "top", maxWidth = "300px" } = props;
  return (
    <PopoverTrigger
      placement={placement}
      trigger={<IconButton className={styles.words}>{children}</IconButton>}
    >
      <PopoverCard maxWidth={maxWidth}>{explanation}</PopoverCard>
    </PopoverTrigger>
  );
}
