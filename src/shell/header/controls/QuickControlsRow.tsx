import clsx from "clsx";
import { memo } from "react";
import { SHELL_OVERLAY_IDS } from "../../frame/overlays/SHELL_OVERLAYS.ts";
import { StaffDebugButton } from "../../navigation/controls/StaffDebugButton.tsx";
import { ThemeToggleButton } from "../../navigation/controls/ThemeToggleButton.tsx";
import { UpdateNowButton } from "../../updates/UpdateNowButton.tsx";
import { NotificationBell } from "../inbox/NotificationBell.tsx";
import { BranchSwitcher } from "./BranchSwitcher.tsx";
import { CompleteMigrationButton } from "./CompleteMigrationButton.tsx";
import styles from "./controls.module.css";
import { DevicesButton } from "./DevicesButton.tsx";
import { LanguagePopoverButton } from "./LanguagePopoverButton.tsx";
import { QrScanButton } from "./QrScanButton.tsx";
import type { QuickControlsProps } from "./QuickControlsProps.ts";
import { SearchToggleButton } from "./SearchToggleButton.tsx";

/** The same as `QuickControls`, for large screens: all of it shows. */
export const QuickControlsRow = memo(function QuickControlsRow(props: QuickControlsProps) {
  const { controlsSlot, ...search } = props;
  return (
    <div className={clsx(styles.line, styles.scrolling)}>
      {SHELL_OVERLAY_IDS.includes("MIGRATION_HELPER_MODAL") && <CompleteMigrationButton />}
      <SearchToggleButton {...search} />
      {controlsSlot}
      {SHELL_OVERLAY_IDS.includes("OVERWRITE_MODAL") && <StaffDebugButton />}
      <BranchSwitcher />
      <LanguagePopoverButton />
      <ThemeToggleButton />
      <NotificationBell />
      <DevicesButton />
      <QrScanButton />
      <UpdateNowButton $size="small" />
    </div>
  );
});
