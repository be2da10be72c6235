/*
 * Sets the media and content that useBroadcastCard makes from the options into a card.
 */
import { Card } from "../../../design-system/cards/Card.tsx";
import styles from "./announcements.module.css";
import { type BroadcastCardOptions, useBroadcastCard } from "./useBroadcastCard.tsx";

export interface BroadcastCardProps extends BroadcastCardOptions {
  onDismiss?: (() => void) | undefined;
  showCloseButton?: boolean;
}

/**
 * A close handler reaches the card only if showCloseButton is true and onDismiss is given.
 * FloatingBroadcast leaves onDismiss undefined for an announcement that is not dismissable.
 */
export function BroadcastCard({ onDismiss, showCloseButton = true, ...options }: BroadcastCardProps) {
  const { hasMedia, renderMedia, renderContent } = useBroadcastCard(options);
  return (
    <Card
      variant="top-media"
      disablePadding
      solidIconColor="dark"
      mediaSlot={renderMedia()}
      onClose={showCloseButton ? onDismiss : undefined}
    >
      <div className={hasMedia ? undefined : styles.besideClose}>{renderContent()}</div>
    </Card>
  );
}
