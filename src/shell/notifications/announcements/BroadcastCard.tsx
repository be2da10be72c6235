import { Card } from "../../../design-system/cards/Card.tsx";
import { type BroadcastCardOptions, useBroadcastCard } from "./useBroadcastCard.tsx";

export interface BroadcastCardProps extends BroadcastCardOptions {
  onDismiss?: (() => void) | undefined;
  showCloseButton?: boolean;
}

export function BroadcastCard({ onDismiss, showCloseButton = true, ...options }: BroadcastCardProps) {
  const { renderMedia, renderContent } = useBroadcastCard(options);
  return (
    <Card
      variant="top-media"
      disablePadding
      solidIconColor="dark"
      mediaSlot={renderMedia()}
      onClose={showCloseButton ? onDismiss : undefined}
    >
      {renderContent()}
    </Card>
  );
}
