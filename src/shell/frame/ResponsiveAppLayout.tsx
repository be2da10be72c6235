import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { MobileBottomNav } from "../navigation/phone/MobileBottomNav.tsx";
import { DesktopSideNav } from "../navigation/side/DesktopSideNav.tsx";
import { useUnreadCount } from "../notifications/useUnreadCount.ts";
import { AssistantFrame } from "./AssistantFrame.tsx";
import { GlobalToastsHost } from "./GlobalToastsHost.tsx";
import { GlobalOverlays } from "./overlays/GlobalOverlays.tsx";
import { PageArea } from "./PageArea.tsx";

/** Changes with the screen around a page that stays: what somebody has typed outlives the turn of a phone. */
export function ResponsiveAppLayout() {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const unreadCount = useUnreadCount();
  return (
    <AssistantFrame>
      {!isSmallScreen && <DesktopSideNav />}
      <PageArea />
      {isSmallScreen && <MobileBottomNav unreadCount={unreadCount} />}
      <GlobalOverlays />
      <GlobalToastsHost />
    </AssistantFrame>
  );
}
