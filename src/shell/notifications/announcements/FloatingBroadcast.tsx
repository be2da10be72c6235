import { useState } from "react";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { OverlayBoundary } from "../../frame/overlays/OverlayBoundary.tsx";
import { useTellFailure } from "../useTellFailure.ts";
import { useBroadcasts } from "./useBroadcasts.ts";
import { useDismissBroadcast } from "./useDismissBroadcast.ts";

// Nobody has asked for it, so nobody misses it either.
const LOOKS = { Failure: () => null };
const Card = loadOnDemand(
  async () => (await import("./FloatingBroadcastCard.tsx")).FloatingBroadcastCard,
  LOOKS,
);
const Drawer = loadOnDemand(
  async () => (await import("./FloatingBroadcastDrawer.tsx")).FloatingBroadcastDrawer,
  LOOKS,
);

/** The announcement that comes to the person by itself. */
export function FloatingBroadcast() {
  const merchantId = useAppContext().business?.businessId;
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { activeBroadcasts } = useBroadcasts({ merchantId });
  const { mutate: dismiss } = useDismissBroadcast({ merchantId });
  const tellFailure = useTellFailure();

  // A drawer covers the whole page: once closed it stays away, even if the service does not learn of it.
  const [closed, setClosed] = useState<string[]>([]);
  const current = activeBroadcasts.find(
    ({ placement, broadcastId }) =>
      placement === "popup_bottom_left" && !(isSmallScreen && closed.includes(broadcastId)),
  );
  // What is closed is still seen while it leaves.
  const [shown, setShown] = useState(current);
  if (current && current !== shown) setShown(current);
  if (!shown) return null;

  const { broadcastId, dismissable } = shown;
  function close() {
    setClosed([...closed, broadcastId]);
    dismiss(broadcastId, { onError: tellFailure });
  }
  const announcement = { broadcast: shown, isVisible: current !== undefined };
  return (
    // No page is to suffer for an announcement.
    <OverlayBoundary name={broadcastId} onFailure={() => {}}>
      {isSmallScreen ? (
        <Drawer key={broadcastId} {...announcement} onDismiss={close} onLeave={close} />
      ) : (
        <Card key={broadcastId} {...announcement} onDismiss={dismissable ? close : undefined} />
      )}
    </OverlayBoundary>
  );
}
