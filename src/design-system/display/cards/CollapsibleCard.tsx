/*
 * Keeps one flag, open or closed, and draws the children only while it is true. The button in the
 * header flips it. Closing takes the children out of the tree, so state held inside them is lost.
 */
import { type ReactNode, useState } from "react";
import { Chevron } from "../../buttons/Chevron.tsx";
import { IconButton } from "../../buttons/IconButton.tsx";
import { Card, type CardProps } from "../../cards/Card.tsx";
import { SectionHeader } from "../../typography/SectionHeader.tsx";
import styles from "./CollapsibleCard.module.css";

export type CollapsibleCardProps = Omit<CardProps, "header"> & {
  header: string;
  defaultOpen?: boolean;
  /** In place of the row that opens and closes the card. */
  customHeader?: ReactNode;
};

/** A card that hides all but its title until that is pressed. */
export function CollapsibleCard(props: CollapsibleCardProps) {
  const { header, defaultOpen = false, customHeader, children, ...card } = props;
  // Read at the first render only: a later change of `defaultOpen` moves nothing. With
  // `customHeader` there is no button to flip it, so the body stays as it began.
  const [isOpen, setOpen] = useState(defaultOpen);
  return (
    <Card
      {...card}
      header={
        customHeader ?? (
          <div className={styles.header}>
            <SectionHeader>{header}</SectionHeader>
            <IconButton
              className={styles.toggle}
              aria-label={header}
              aria-expanded={isOpen}
              onPress={() => setOpen(!isOpen)}
            >
              <Chevron isOpen={isOpen} />
            </IconButton>
          </div>
        )
      }
    >
      {isOpen && children}
    </Card>
  );
}
