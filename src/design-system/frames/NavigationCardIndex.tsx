import { useState } from "react";
import { useFilter } from "react-aria/useFilter";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { EmptyState } from "../display/EmptyState.tsx";
import { AnchorContainer } from "../display/layouts/AnchorContainer.tsx";
import { ScrollableContainer } from "../display/pageBodies/ScrollableContainer.tsx";
import { SearchBox } from "../search/SearchBox.tsx";
import { NavigationCard, type NavigationCardProps } from "./NavigationCard.tsx";
import styles from "./NavigationCardIndex.module.css";

export interface NavigationCardIndexProps {
  /** The search reads each record as text, in the order of its fields. */
  cards: readonly Omit<NavigationCardProps, "navigate" | "currSearchString">[];
  navigate: (href: string) => void;
  /** What is searched for, as it stands in the box. */
  subject: string;
  /** Shown when nothing is found. */
  emptyTitle: string;
}

/** The body of an index page: cards that lead to pages, and a search that floats over them. */
export function NavigationCardIndex({ cards, navigate, subject, emptyTitle }: NavigationCardIndexProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { contains } = useFilter({ sensitivity: "base" });
  const [search, setSearch] = useState("");
  const found = cards.filter((card) => contains(JSON.stringify(card), search));
  const prompt = t("SearchField", { field: subject });
  return (
    <div className={styles.index}>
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
          // Phones put a blank behind a word that they suggest.
          onDebouncedChange={(typed) => setSearch(typed.trim())}
        />
      </AnchorContainer>
      <ScrollableContainer className={styles.body} $isMobile={isSmallScreen}>
        <div className={styles.grid}>
          {found.map((card) => (
            <NavigationCard key={card.href} {...card} currSearchString={search} navigate={navigate} />
          ))}
        </div>
        {found.length === 0 && <EmptyState title={emptyTitle} />}
      </ScrollableContainer>
    </div>
  );
}
