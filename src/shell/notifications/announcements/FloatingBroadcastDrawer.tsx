/*
 * Lays out an announcement as a drawer, from the parts that useBroadcastCard makes. The button
 * goes into the footer, so the content is asked to leave it out; otherwise it would show twice.
 */
import { Drawer } from "../../../design-system/overlays/Drawer.tsx";
import type { FloatingBroadcastProps } from "./FloatingBroadcastProps.ts";
import { useBroadcastCard } from "./useBroadcastCard.tsx";

/** The same announcement for phones. */
export function FloatingBroadcastDrawer({ onDismiss, isVisible = true, ...options }: FloatingBroadcastProps) {
  const { title, renderMedia, renderContent, renderActions } = useBroadcastCard(options);
  return (
    <Drawer isOpen={isVisible} setOpen={() => onDismiss?.()} aria-label={title} footer={renderActions()}>
      {renderMedia()}
      {renderContent({ includeActions: false })}
    </Drawer>
  );
}
