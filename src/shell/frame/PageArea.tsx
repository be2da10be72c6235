import { useDeferredValue } from "react";
import { Outlet } from "react-router";
import { useAppContext } from "../../core/session/AppContext.ts";
import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";
import { BusinessRequiredModal } from "./BusinessRequiredModal.tsx";
import styles from "./PageArea.module.css";
import { SessionFailure } from "./SessionFailure.tsx";
import { useBusinessRequiredModal } from "./useBusinessRequiredModal.ts";

// Nobody has asked for an announcement, so nobody misses it either.
const FloatingBroadcast = loadOnDemand(
  async () => (await import("../notifications/announcements/FloatingBroadcast.tsx")).FloatingBroadcast,
  { Failure: () => null },
);

/** The part of the frame that belongs to the page. */
export function PageArea() {
  const { isError } = useAppContext();
  const { isLoading, showBusinessRequiredModal } = useBusinessRequiredModal();
  // At the start the menus are drawn first, and can be used while the page is.
  const isDue = useDeferredValue(true, false);
  return (
    <div className={styles.area}>
      <div className={styles.page} inert={showBusinessRequiredModal}>
        {isLoading ? <FullPageLoader /> : isError ? <SessionFailure /> : isDue && <Outlet />}
      </div>
      {showBusinessRequiredModal && <BusinessRequiredModal />}
      <FloatingBroadcast />
    </div>
  );
}
