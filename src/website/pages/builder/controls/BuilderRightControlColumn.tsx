/*
 * Shows a column of round-the-page buttons that switch the settings panel through the shared
 * store. Which panel is open lives in the store, so the highlight follows changes made elsewhere
 * too. Only whether the appearance menu is unfolded is kept here.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { GlassButton } from "../../../../design-system/buttons/GlassButton.tsx";
import { PANEL_ID } from "../pageConfig.ts";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "../state/MiniprogramCustomisationContext.ts";
import styles from "./controls.module.css";

/**
 * Serves twice: as the entries of the menu, and to keep the menu's button lit while one of these
 * panels is open, even with the menu folded.
 */
const APPEARANCE_PANELS = [
  { panelId: PANEL_ID.THEME_SETTINGS, iconName: "customisation", i18nLabel: "Theme" },
  { panelId: PANEL_ID.TEXT_SETTINGS, iconName: "text", i18nLabel: "Text" },
  { panelId: PANEL_ID.BUTTON_SETTINGS, iconName: "button", i18nLabel: "Buttons" },
] as const;

/** Opens the panels that belong to no section of the page. */
export function BuilderRightControlColumn() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Good for calling actions, but a value read from this snapshot would not draw the column again
  // when it changes. That is why `panelId` is read through the hook below.
  const actions = useMiniprogramCustomisationContext().store.getState();
  const panelId = useMiniprogramStore((state) => state.panelId);
  const [isMenuOpen, setMenuOpen] = useState(false);

  // Choosing a panel is enough on a large screen. On a small one the drawer has to be opened as
  // well. The menu stays unfolded, so another panel can be chosen right after.
  function openAppearance(panel: PANEL_ID) {
    actions.onPanelIdChanged(panel);
    if (isSmallScreen) actions.onDrawerOpenChanged(true);
  }

  return (
    <div className={styles.column}>
      <GlassButton
        $showShadow
        iconName="home"
        buttonName={t("Home")}
        isActive={panelId === PANEL_ID.HOME}
        onPress={actions.onHomeClicked}
      />
      <GlassButton
        $showShadow
        iconName="color"
        buttonName={t("AppearanceSettings")}
        aria-expanded={isMenuOpen}
        isActive={isMenuOpen || APPEARANCE_PANELS.some((panel) => panel.panelId === panelId)}
        onPress={() => setMenuOpen(!isMenuOpen)}
      />
      {isMenuOpen &&
        APPEARANCE_PANELS.map((panel) => (
          <div key={panel.panelId} className={styles.menuEntry}>
            <GlassButton
              $showShadow
              iconName={panel.iconName}
              buttonName={t(panel.i18nLabel)}
              isActive={panel.panelId === panelId}
              onPress={() => openAppearance(panel.panelId)}
            />
          </div>
        ))}
      <GlassButton
        $showShadow
        iconName="gear"
        buttonName={t("PageSettings")}
        isActive={panelId === PANEL_ID.BOOKING_SETTINGS}
        onPress={() => {
          // An unfolded menu keeps the appearance button lit, so without this two buttons would
          // look active at once.
          setMenuOpen(false);
          actions.onPageSettingsClicked();
        }}
      />
      <GlassButton
        $showShadow
        iconName="recenter"
        buttonName={t("Recenter")}
        onPress={actions.handleRecenter}
      />
    </div>
  );
}
