/*
 * Shows a dialog with three staff tools behind tabs and draws only the panel of the chosen tab.
 * The choice lives in component state for drawing and in a module variable for the next opening.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { Dialog } from "../../../design-system/overlays/Dialog.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import type { ShellOverlayProps } from "../../../shell/frame/overlays/ShellOverlays.ts";
import { DebugPanel } from "./DebugPanel.tsx";
import { MerchantAccountOverrideForm } from "./MerchantAccountOverrideForm.tsx";
import { RolesAndPermissionOverrideForm } from "./RolesAndPermissionOverrideForm.tsx";
import styles from "./staff.module.css";

/**
 * TabId is derived from these ids, so a new entry widens the type by itself, but it also needs its
 * own line among the panels below.
 */
const TABS = [
  { id: "merchant", i18nLabel: "MerchantAccount" },
  { id: "roles", i18nLabel: "RolesAndPermission" },
  { id: "debug", i18nLabel: "Debug" },
] as const;
type TabId = (typeof TABS)[number]["id"];

/** An overlay begins anew each time that it opens; the tab is to stay. */
let lastTab: TabId = "merchant";

/** For the staff of the dashboard's maker: act inside a business, see with other eyes, try the error reports. */
export function AdminOverwriteModal(overlay: ShellOverlayProps) {
  const { t } = useTranslation();
  const isStaff = useAppStore((state) => state.evaluatedPermission.isZentrikAdmin);
  const [tab, setTab] = useState(lastTab);
  // Comes after the hooks, which React needs in the same order on every render, also when isStaff
  // changes.
  if (!isStaff) return null;
  return (
    <Dialog {...overlay} header={t("AdminOverwrite")} maxWidthPercentage={80}>
      <div className={styles.panel}>
        <Tabs
          aria-label={t("AdminOverwrite")}
          items={TABS}
          selectedItem={tab}
          onItemSelected={(id) => {
            // Setting the variable alone draws nothing anew, and the state alone is lost on
            // unmounting, so both are set.
            lastTab = id;
            setTab(id);
          }}
        />
        {tab === "merchant" && <MerchantAccountOverrideForm />}
        {tab === "roles" && <RolesAndPermissionOverrideForm />}
        {tab === "debug" && <DebugPanel />}
      </div>
    </Dialog>
  );
}
