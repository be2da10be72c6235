/*
 * Decides which layout the home board shows and where changes to it are kept. The storage key
 * leads to the stored value, which is read and brought up to present ids; without a usable one,
 * the default for the viewer takes its place. The result goes to useBoardLayout together with the
 * setter, so a new arrangement returns through the same stored state.
 */
import { useMemo } from "react";
import { DEMO_DISABLED } from "../../../core/configuration/buildFlags.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import * as access from "../../../core/permissions/useAccess.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { useLocalStorageState } from "../../../core/storage/useLocalStorageState.ts";
import type { WidgetRegistry } from "../../../design-system/board/boardWidgets.ts";
import { convertOldLayout, getLayoutKey, readLayout } from "../../../design-system/board/storedLayouts.ts";
import { useBoardLayout } from "../../../design-system/board/useBoardLayout.ts";
import { getDefaultDashboardLayout, renewWidgetIds } from "./dashboardLayouts.ts";

const LAYOUT_ID = "ConfigurableDashboards";

/** The arrangement that this device has stored, or else the default of the role and the screen. */
export function useWidgetBoardLayout({
  widgets,
  noMerchant,
}: {
  widgets: WidgetRegistry;
  noMerchant: boolean;
}) {
  const { screenSize } = useTessaroScreenBreakpoint();
  const isOrgAdmin = useAppStore(access.isOrgAdmin);
  const isBranchAdmin = useAppStore(access.isBranchAdmin);
  const key = useMemo(() => {
    // What is stored is somebody else's, and would lack the card for joining.
    if (noMerchant) return null;
    // Must come before the key is handed to useLocalStorageState below, so that an old layout is
    // converted before the first reading.
    convertOldLayout(LAYOUT_ID);
    return getLayoutKey(LAYOUT_ID);
  }, [noMerchant]);
  const [stored, setStored] = useLocalStorageState<unknown>(key, null);
  const layout = useMemo(() => {
    const arranged = readLayout(stored);
    // From here on, role and screen size have no influence. The renewed ids are not written back
    // at this point.
    if (arranged) return renewWidgetIds(arranged);
    return getDefaultDashboardLayout({
      isOrgAdmin,
      isBranchAdmin,
      screenSize,
      isDemo: DEMO_DISABLED,
      noMerchant,
    });
  }, [stored, isOrgAdmin, isBranchAdmin, screenSize, noMerchant]);
  // Null is also the value when nothing is stored, so a reset leads back to the default.
  return { ...useBoardLayout({ layout, setLayout: setStored, widgets }), resetLayout: () => setStored(null) };
}
