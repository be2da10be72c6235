import { Outlet } from "react-router";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { FrameRow } from "../../design-system/frames/FrameRow.tsx";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";
import { MobileBottomNav } from "../navigation/phone/MobileBottomNav.tsx";
import { DesktopSideNav } from "../navigation/side/DesktopSideNav.tsx";
import { BusinessRequiredModal } from "./BusinessRequiredModal.tsx";
import { GlobalToastsHost } from "./GlobalToastsHost.tsx";
import { GlobalOverlays } from "./overlays/GlobalOverlays.tsx";
import { SHELL_OVERLAY_IDS } from "./overlays/SHELL_OVERLAYS.ts";
import styles from "./ResponsiveAppLayout.module.css";
import { SessionFailure } from "./SessionFailure.tsx";
import { useBusinessRequiredModal } from "./useBusinessRequiredModal.ts";

/** Changes with the screen around a page that stays: what somebody has typed outlives the turn of a phone. */
export function ResponsiveAppLayout() {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { isError } = useAppContext();
  const { isLoading, showBusinessRequiredModal } = useBusinessRequiredModal();
  return (
    <FrameRow>
      {!isSmallScreen && <DesktopSideNav />}
      <div className={styles.body}>
        <div className={styles.page} inert={showBusinessRequiredModal}>
          {isLoading ? <FullPageLoader /> : isError ? <SessionFailure /> : <Outlet />}
        </div>
        {showBusinessRequiredModal && <BusinessRequiredModal />}
      </div>
      {isSmallScreen && <MobileBottomNav overlays={SHELL_OVERLAY_IDS} unreadCount={0} />}
      <GlobalOverlays />
      <GlobalToastsHost />
    </FrameRow>
  );
}
