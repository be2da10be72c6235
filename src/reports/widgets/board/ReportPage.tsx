/*
 * Builds a whole report page from the parts that a report hands in. The right to view is checked
 * first; then the analytics frame goes around the report's provider, and the provider around the
 * board. The board asks the report for its reading and widgets and spreads them over the header's
 * actions, the banners and the widget board. The layout and the palette's state live in the
 * frame's context, while edit mode is the board's own state.
 */
import { type ComponentType, type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { REACHABLE } from "../../../design-system/behaviour/REACHABLE.ts";
import { useBoardLayout } from "../../../design-system/board/useBoardLayout.ts";
import { WidgetBoard } from "../../../design-system/board/WidgetBoard.tsx";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import type { DefaultDateRange } from "../../records/reportPeriod.ts";
import { useAnalytics } from "../frame/AnalyticsContext.ts";
import { AnalyticsProvider } from "../frame/AnalyticsProvider.tsx";
import type { GetDefaultLayout } from "../frame/useWidgetLayout.ts";
import { FiguresStateContext } from "./createReportWidgets.tsx";
import type { Report } from "./Report.ts";
import { ReportActions } from "./ReportActions.tsx";
import { ReportBanners } from "./ReportBanners.tsx";
import styles from "./ReportPage.module.css";

const REPORTS = { label: "Reports", href: ROUTES.REPORTS };

/** A board of figures. Titles and labels are text keys. */
export interface ReportPageProps {
  /** Whose right opens the report. */
  href: ROUTES;
  title: string;
  description?: string;
  /** The last breadcrumb, if not the title, and the one before it, if not the reports'. */
  crumb?: string;
  section?: { label: string; href: ROUTES };
  /** These four are the frame's: see `AnalyticsProvider`. */
  collectionId: string;
  layoutId?: string;
  getDefaultLayout: GetDefaultLayout;
  defaultDateRange?: DefaultDateRange;
  /** Hands the report's figures to its widgets. */
  provider: ComponentType<{ children: ReactNode }>;
  /** Asked inside the provider. */
  useReport: () => Report;
  /** The days that the report is about, and mostly how to choose others. */
  period: ComponentType;
  /** Without a press on "Edit layout", too. */
  hasAddButton?: boolean;
}

export function ReportPage(props: ReportPageProps) {
  const { provider: Provider, collectionId, layoutId, getDefaultLayout, defaultDateRange } = props;
  const { canView } = useCanUserAccessThisPage({ href: props.href });
  // Nothing is asked for whoever may not see it.
  if (!canView) return <PageLayout href={props.href} headerSlot={<Header {...props} />} />;
  // The order of nesting matters. A provider may read the chosen date from the frame, and
  // useReport reads what the provider hands down. That is why the board is a component of its own:
  // hooks called here would run outside both.
  return (
    <AnalyticsProvider
      collectionId={collectionId}
      layoutId={layoutId}
      getDefaultLayout={getDefaultLayout}
      defaultDateRange={defaultDateRange}
    >
      <Provider>
        <ReportBoard {...props} />
      </Provider>
    </AnalyticsProvider>
  );
}

function ReportBoard(props: ReportPageProps) {
  const { useReport, period: Period } = props;
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { layout, setLayout, resetLayout, splitPanelOpen, setSplitPanelOpen } = useAnalytics();
  // A hook that arrives as a prop. It runs on every render, so the function passed in must call
  // the same hooks each time.
  const report = useReport();
  const { reading } = report;
  // The copy is a new array on every render, so its identity does not tell whether the layout has
  // changed.
  const board = useBoardLayout({ layout: [...layout], setLayout, widgets: report.widgets });
  const [isEditMode, setEditMode] = useState(false);

  // For the buttons, which switch edit mode and the palette together. The board below gets the two
  // setters separately, so a change of mode that starts there leaves the palette as it is, and
  // closing the palette does not end the editing.
  function setEditing(isEditing: boolean) {
    setEditMode(isEditing);
    setSplitPanelOpen(isEditing);
  }

  // An answer outranks an error when the state of the figures is chosen: a reading with both is
  // "known", and its widgets stay drawn below the failure banner. Without an answer, an error or a
  // day that is over gives "missing"; otherwise the cards wait as "awaited".
  return (
    <PageLayout
      href={props.href}
      headerSlot={
        <Header
          {...props}
          dateRange={<Period />}
          actionsSlot={
            <ReportActions
              {...report}
              isEditMode={isEditMode}
              setEditing={setEditing}
              hasAddButton={props.hasAddButton}
            />
          }
        />
      }
    >
      <div {...REACHABLE} className={styles.body}>
        <ReportBanners reading={reading} advice={report.failureAdvice} />
        {report.note && <Text $colorTheme="subtle">{report.note}</Text>}
        <FiguresStateContext
          value={reading.hasAnswer ? "known" : reading.error || reading.isOver ? "missing" : "awaited"}
        >
          <WidgetBoard
            items={board.items}
            onItemsChange={board.handleItemsChange}
            isEditMode={isEditMode}
            onEditModeChange={setEditMode}
            enableLongPressEdit
            paletteItems={board.paletteItems}
            paletteOpen={splitPanelOpen}
            onPaletteOpenChange={setSplitPanelOpen}
            onAddItem={board.addWidgetToBottom}
            isMobile={isSmallScreen}
            empty={
              <EmptyState
                variant="table"
                title={t("NoWidgetsOnBoard")}
                actions={
                  <>
                    <Button $size="small" onPress={resetLayout}>
                      {t("Reset")}
                    </Button>
                    <Button $size="small" iconName="add" onPress={() => setEditing(true)}>
                      {t("AddWidget")}
                    </Button>
                  </>
                }
              />
            }
          />
        </FiguresStateContext>
      </div>
    </PageLayout>
  );
}

interface HeaderProps extends Pick<ReportPageProps, "href" | "title" | "description" | "crumb" | "section"> {
  /**
   * Both slots stay empty for whoever may not view the report, as there is no frame around the
   * header then.
   */
  dateRange?: ReactNode;
  actionsSlot?: ReactNode;
}

function Header({ href, title, description, crumb = title, section = REPORTS, ...slots }: HeaderProps) {
  const { t } = useTranslation();
  // Labels arrive as text keys and are translated here. A page that gives only the title "Sales"
  // gets the keys "Reports" and "Sales", the second linking to the page itself.
  const items = [section, { label: crumb, href }].map((item) => ({ ...item, label: t(item.label) }));
  return (
    <PageHeader
      variant="analytics"
      title={t(title)}
      description={description && t(description)}
      breadcrumbs={{ items }}
      dateRange={slots.dateRange}
      actionsSlot={slots.actionsSlot}
    />
  );
}
