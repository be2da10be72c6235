/*
 * Draws the landing page of the reports. The member's rights first choose one of three sets of
 * cards, then each card whose route she may not open is dropped, and the rest are translated and
 * shown as a searchable index.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useCanOpen } from "../../../core/permissions/useCanOpen.ts";
import { NavigationCardIndex } from "../../../design-system/frames/NavigationCardIndex.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { buildReportCards, REPORT_CARDS } from "./REPORT_CARDS.ts";

/** Leads to the reports that the member may see. */
export function ReportsPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const canOpen = useCanOpen();
  // Undefined means that no set is offered, and the layout then gets the reports route instead of
  // an index. An empty list is different: it still draws the index, with its title for no reports.
  const cards = useOfferedCards()?.filter(({ href }) => canOpen(href));
  return (
    <PageLayout
      href={cards ? undefined : ROUTES.REPORTS}
      headerSlot={<PageHeader iconName="report" title={t("Reports")} />}
    >
      {cards && (
        <NavigationCardIndex
          cards={buildReportCards(cards, t)}
          navigate={navigate}
          subject={t("reports")}
          emptyTitle={t("NoReportsFound")}
        />
      )}
    </PageLayout>
  );
}

/**
 * The widest right wins, so a member who sees all reports is not cut down to her own. All three
 * rights are asked for before the first return, since hooks must run in the same order on every
 * render.
 */
function useOfferedCards() {
  const { canView: seesAll } = useCanUserAccessThisPage({ href: ROUTES.REPORTS });
  const { canView: seesOwn } = useCanUserAccessThisPage({ href: ROUTES.REPORTS_MEMBER_COMMISSION });
  const { canView: seesDay } = useCanUserAccessThisPage({ href: ROUTES.REPORTS_DAY });
  if (seesAll) return REPORT_CARDS.all;
  if (seesOwn) return REPORT_CARDS.own;
  return seesDay ? REPORT_CARDS.day : undefined;
}
