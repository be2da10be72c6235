import { Outlet } from "react-router";
import { useAppContext } from "../../core/session/AppContext.ts";
import { AppContextProvider } from "../../core/session/AppContextProvider.tsx";
import { BusinessTimeZoneProvider } from "../../core/session/BusinessTimeZoneProvider.tsx";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";
import { ModulePreloader } from "../pages/ModulePreloader.tsx";
import { UpdateNowButton } from "../updates/UpdateNowButton.tsx";
import styles from "./AppShell.module.css";

/** What every signed-in page stands in. The router shows the page at the frame's outlet. */
export function AppShell() {
  return (
    <AppContextProvider>
      <BusinessTimeZoneProvider>
        <ModulePreloader />
        <PlainFrame />
      </BusinessTimeZoneProvider>
    </AppContextProvider>
  );
}

function PlainFrame() {
  const { isLoading } = useAppContext();
  return (
    <div className={styles.frame}>
      <UpdateNowButton />
      {isLoading ? <FullPageLoader /> : <Outlet />}
    </div>
  );
}
