/*
 * Decides which arrangement of widgets a board shows and keeps it on the device. The flag isOwn
 * rules the flow: while it is false the default is shown and stored, and once it is true the
 * stored arrangement counts.
 */
import { useCallback, useEffect, useMemo, useState } from "react";
import { DEMO_DISABLED } from "../../../core/configuration/buildFlags.ts";
import type { SCREEN_SIZE } from "../../../core/device/screenSize.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import * as access from "../../../core/permissions/useAccess.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { useLocalStorageState } from "../../../core/storage/useLocalStorageState.ts";
import type { BoardLayoutEntry } from "../../../design-system/board/boardWidgets.ts";
import { convertOldLayout, getLayoutKey, readLayout } from "../../../design-system/board/storedLayouts.ts";

export type WidgetLayoutItem = BoardLayoutEntry;

export type GetDefaultLayout = (viewer: {
  isOrgAdmin: boolean;
  isBranchAdmin: boolean;
  screenSize: SCREEN_SIZE;
  isDemo: boolean;
}) => WidgetLayoutItem[];

/**
 * The arrangement that this device remembers. The default is stored as soon as it is shown, and from the next visit on
 * it counts as the person's own; until then it follows the screen.
 */
export function useWidgetLayout(layoutId = "ConfigurableDashboards", getDefaultLayout: GetDefaultLayout) {
  const { screenSize } = useTessaroScreenBreakpoint();
  const isOrgAdmin = useAppStore(access.isOrgAdmin);
  const isBranchAdmin = useAppStore(access.isBranchAdmin);
  const key = useMemo(() => {
    // Has to run before the storage is read under the new key in the next step, hence during
    // rendering and not in an effect.
    convertOldLayout(layoutId);
    return getLayoutKey(layoutId);
  }, [layoutId]);
  // Typed as unknown because stored content may have any shape; readLayout checks it before use.
  const [stored, setStored] = useLocalStorageState<unknown>(key, null);
  const [isOwn, setOwn] = useState(() => readLayout(stored) !== undefined);
  const standard = useMemo(
    () => getDefaultLayout({ isOrgAdmin, isBranchAdmin, screenSize, isDemo: DEMO_DISABLED }),
    [getDefaultLayout, isOrgAdmin, isBranchAdmin, screenSize],
  );
  useEffect(() => {
    if (!isOwn) setStored(standard);
  }, [isOwn, standard, setStored]);

  // A stored value that readLayout can't make out falls back to the default.
  const layout = useMemo(() => (isOwn && readLayout(stored)) || standard, [isOwn, stored, standard]);
  const setLayout = useCallback(
    (next: WidgetLayoutItem[]) => {
      // Without this the effect above would put the default back over the new arrangement.
      setOwn(true);
      setStored(next);
    },
    [setStored],
  );
  // Clearing the flag is enough: the default shows at once, and the effect then stores it over the
  // old arrangement.
  const resetLayout = useCallback(() => setOwn(false), []);
  return [layout, setLayout, resetLayout] as const;
}
