/*
 * Draws the index of settings cards for the current branch and hands the card index a navigate
 * function for opening them. The branch id comes from the app store and the card texts from the
 * translator, so the cards depend on both.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { NavigationCardIndex } from "../../../design-system/frames/NavigationCardIndex.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { buildSettingsHomeCards } from "./SETTINGS_HOME_CARDS.ts";

export function SettingsHomePage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  // Selecting only the id lets the same cards serve while other branch details change. A new
  // language or another branch id builds them again; with no current branch the builder receives
  // undefined.
  const cards = useMemo(() => buildSettingsHomeCards(t, branchId), [t, branchId]);
  return (
    <PageLayout href={ROUTES.SETTINGS} headerSlot={<PageHeader iconName="settings" title={t("Settings")} />}>
      <NavigationCardIndex
        cards={cards}
        navigate={navigate}
        subject={t("settings")}
        emptyTitle={t("NoSettingsFound")}
      />
    </PageLayout>
  );
}
