/*
 * Draws the header controls in one line, with the search toggle, the page's own controls, the
 * branch and the bell always in place and the rest in a foldable part. Whether that part is
 * unfolded is kept in the app store, so it outlasts this component. The store flag goes through
 * usePresence, which keeps the part drawn until its leaving movement is over.
 */
import clsx from "clsx";
import { memo, useRef } from "react";
import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { usePresence } from "../../../design-system/behaviour/usePresence.ts";
import { GlassButton } from "../../../design-system/buttons/GlassButton.tsx";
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

/** The dashboard's own controls at the head of a page. Most are folded away until somebody wants them. */
export const QuickControls = memo(function QuickControls({ controlsSlot, ...search }: QuickControlsProps) {
  // memo compares props shallowly, so a controlsSlot element made anew by the parent still causes
  // a redraw. Changes in the store come through the hooks regardless.
  const { t } = useTranslation();
  const isExpanded = useAppStore((state) => state.isQuickControlsExpanded);
  const toggle = useAppStore((state) => state.onQuickControlsExpandedToggle);
  const tools = useRef<HTMLDivElement>(null);
  // After folding, isExpanded is false at once while isDrawn stays true and isLeaving is set until
  // the movement ends. The ref must sit on the element that carries the leaving class.
  const { isDrawn, isLeaving } = usePresence(isExpanded, tools);
  // The icon and aria-expanded follow isExpanded, so the toggle shows the new state before the
  // tools are gone. inert keeps presses and focus off them meanwhile.
  return (
    <div className={styles.line}>
      <SearchToggleButton {...search} />
      {controlsSlot}
      <BranchSwitcher />
      {isDrawn && (
        <div ref={tools} inert={isLeaving} className={clsx(styles.tools, isLeaving && styles.leaving)}>
          <div className={clsx(styles.line, styles.scrolling)}>
            <CompleteMigrationButton />
            <StaffDebugButton />
            <LanguagePopoverButton />
            <ThemeToggleButton />
            <DevicesButton />
            <QrScanButton />
            <UpdateNowButton $size="small" />
          </div>
        </div>
      )}
      <NotificationBell />
      <GlassButton
        $showShadow
        $size="small"
        iconName={isExpanded ? "chevronLeft" : "chevronDown"}
        aria-label={t("QuickControls")}
        aria-expanded={isExpanded}
        onPress={toggle}
      />
    </div>
  );
});
