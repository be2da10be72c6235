import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import type { StandaloneTableProps } from "../../../design-system/collection/simple/StandaloneTable.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import type { PageHeaderProps } from "../../../shell/header/PageHeaderProps.ts";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { ReportBanners } from "../../widgets/board/ReportBanners.tsx";
import { type Figure, FigureCards } from "../../widgets/snapshots/FigureCards.tsx";
import { ReportTable } from "../../widgets/snapshots/ReportTable.tsx";
import { SnapshotControls, type SnapshotControlsProps } from "./SnapshotControls.tsx";
import type { SnapshotReading } from "./SnapshotReading.ts";
import styles from "./snapshots.module.css";

/** A report that was worked out and stored by the service. Texts are in the person's language. */
export interface SnapshotReportProps<Row> extends SnapshotControlsProps<Row> {
  /** Whose right opens the report. */
  href: ROUTES;
  header: Pick<PageHeaderProps, "variant" | "title" | "description" | "breadcrumbs">;
  /** Where in the header the controls stand. Without it they begin the page. */
  controlsIn?: "dateRange" | "actionsSlot";
  reading: SnapshotReading;
  /** While nothing is chosen, in place of the invitation to choose. */
  emptyState?: ReactNode;
  /** What there is to know about the chosen snapshot. */
  notice?: ReactNode;
  /** The figures of all rows together. */
  cards: readonly (readonly Figure[])[];
  /** Stands above the table. */
  tabs?: ReactNode;
  /** Without one there is nothing to show below the tabs. */
  table?: Pick<StandaloneTableProps<Row>, "tableId" | "getItemKey"> | undefined;
}

export function SnapshotReportPage<Row>(props: SnapshotReportProps<Row>) {
  const { href, header, controlsIn, reading } = props;
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { canView } = useCanUserAccessThisPage({ href });
  const controls = canView && <SnapshotControls {...props} />;
  return (
    <PageLayout
      href={href}
      headerSlot={<PageHeader {...header} {...(controlsIn && { [controlsIn]: controls })} />}
    >
      <ScrollableContainerWithGap $isMobile={isSmallScreen} className={styles.page}>
        {!controlsIn && controls}
        <ReportBanners reading={reading} />
        <Content {...props} />
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}

function Content<Row>(props: SnapshotReportProps<Row>) {
  const { reading, emptyState, notice, cards, tabs, table, columns, rows, isIncomplete = false } = props;
  const { t } = useTranslation();
  if (reading.state === "awaited") return <Skeleton skeletonMinHeight={400} />;
  if (reading.state === "missing") return null;
  if (reading.state === "unchosen") {
    return (
      emptyState || <EmptyState title={t("NoSelectedSnapshots")}>{t("NoSelectedSnapshotsDesc")}</EmptyState>
    );
  }
  return (
    <>
      {notice}
      <FigureCards cards={cards} />
      {tabs && <div className={styles.tabs}>{tabs}</div>}
      {table ? (
        <ReportTable {...table} columns={columns} data={rows} isLoading={isIncomplete} />
      ) : (
        <EmptyState title={t("NoData")} />
      )}
    </>
  );
}
