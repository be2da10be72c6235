/*
 * Draws one of two buttons, depending on the store's sideNavView: a back button while that is
 * "settings", otherwise the word mark that opens the account menu in a popover. Whether the bar is
 * open only changes how much of either button is shown.
 */
import clsx from "clsx";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { WordMark } from "../../../design-system/brand/WordMark.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { PlainButton } from "../../../design-system/buttons/PlainButton.tsx";
import { PopoverTrigger } from "../../../design-system/popovers/PopoverTrigger.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import { BusinessAccountMenu } from "../account/BusinessAccountMenu.tsx";
import styles from "./DesktopSideNav.module.css";

/** The way to business and account; in the settings the way back to the main menu. */
export function SideNavLogoButton() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const isOpen = useAppStore((state) => state.isSideNavOpen);
  const view = useAppStore((state) => state.sideNavView);
  const showView = useAppStore((state) => state.onSideNavViewUpdated);
  // This stands before the early return below because hooks must run in the same order at each
  // render, whichever view is shown.
  const [isMenuOpen, setMenuOpen] = useState(false);

  if (view === "settings") {
    // With the bar closed only the chevron is left, so the aria-label names the action in both
    // states.
    return (
      <IconButton
        $color="brand"
        iconName="chevronLeft"
        aria-label={`${t("Back")}: ${t("Settings")}`}
        className={clsx(styles.logo, styles.back)}
        onPress={() => {
          // The entries listed follow sideNavView and not the address, so going to the dashboard
          // has to set the view as well.
          showView("main");
          void navigate(ROUTES.DASHBOARD);
        }}
      >
        {isOpen && (
          <InlineText $preset="h4" $colorTheme="brand">
            {t("Settings")}
          </InlineText>
        )}
      </IconButton>
    );
  }
  // The open state is held here so that the menu can close the popover itself through onNavigated.
  return (
    <PopoverTrigger
      placement="bottom start"
      isOpen={isMenuOpen}
      onOpenChange={setMenuOpen}
      trigger={
        <PlainButton aria-label={t("Account")} className={styles.logo}>
          <WordMark firstLetterOnly={!isOpen} className={styles.wordMark} />
        </PlainButton>
      }
    >
      <BusinessAccountMenu onNavigated={() => setMenuOpen(false)} />
    </PopoverTrigger>
  );
}
