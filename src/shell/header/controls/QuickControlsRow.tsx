/*
 * Draws the header controls in one scrolling line with nothing folded away, so it needs neither
 * the store flag nor the presence handling of QuickControls. Each control decides for itself
 * whether it has anything to show. A control added to one of the two components does not appear in
 * the other by itself.
 */
import clsx from "clsx";
import { memo } from "react";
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
  // Takes the page's controls out first, so that the rest holds just the two search props that
  // SearchToggleButton accepts.
  const { controlsSlot, ...search } = props;
  return (
    <div className={clsx(styles.line, styles.scrolling)}>
      <CompleteMigrationButton />
      <SearchToggleButton {...search} />
      {controlsSlot}
      <StaffDebugButton />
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
