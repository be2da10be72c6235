import { useMemo, useState } from "react";
import { useFilter } from "react-aria/useFilter";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { AnchorContainer } from "../../../design-system/display/layouts/AnchorContainer.tsx";
import { ScrollableContainer } from "../../../design-system/display/pageBodies/ScrollableContainer.tsx";
import { NavigationCard } from "../../../design-system/frames/NavigationCard.tsx";
import { SearchBox } from "../../../design-system/search/SearchBox.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { buildSettingsHomeCards } from "./SETTINGS_HOME_CARDS.ts";
import styles from "./SettingsHomePage.module.css";

export function SettingsHomePage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const { contains } = useFilter({ sensitivity: "base" });
  const [search, setSearch] = useState("");
  const cards = useMemo(
    () => buildSettingsHomeCards(t, branchId).filter((card) => contains(JSON.stringify(card), search)),
    [t, branchId, contains, search],
  );
  const prompt = t("SearchField", { field: t("settings") });

  return (
    <PageLayout href={ROUTES.SETTINGS} headerSlot={<PageHeader iconName="settings" title={t("Settings")} />}>
      <div className={styles.home}>
        <AnchorContainer
          desktopPosition="top-left"
          mobilePosition="top-center"
          $isMobile={isSmallScreen}
          gap="4px"
          mobileGap="16px"
          $maxWidth={isSmallScreen ? "90%" : 500}
        >
          <SearchBox
            variant="glass"
            className={styles.search}
            aria-label={prompt}
            placeholder={prompt}
            onDebouncedChange={setSearch}
          />
        </AnchorContainer>
        <ScrollableContainer className={styles.body} $isMobile={isSmallScreen}>
          <div className={styles.grid}>
            {cards.map((card) => (
              <NavigationCard key={card.href} {...card} currSearchString={search} navigate={navigate} />
            ))}
          </div>
          {cards.length === 0 && <EmptyState title={t("NoSettingsFound")} />}
        </ScrollableContainer>
      </div>
    </PageLayout>
  );
}
