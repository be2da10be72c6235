/*
 * Shows the sales figures of a single day, without a choice of period. It borrows the layout,
 * widgets and PDF of the sales report and drops the two widgets that show sales over time. The
 * date on the page and in the PDF comes from the loaded figures, so EndOfDayDataProvider must
 * stand above whatever calls useDay.
 */
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { createDefaultLayout } from "../../widgets/board/createDefaultLayout.ts";
import type { Report } from "../../widgets/board/Report.ts";
import { ReportPage } from "../../widgets/board/ReportPage.tsx";
import { EndOfDayDataProvider } from "../../widgets/sales/EndOfDayDataProvider.tsx";
import { SALES_LAYOUT } from "../../widgets/sales/SALES_LAYOUT.ts";
import { SALES_WIDGETS } from "../../widgets/sales/SALES_WIDGETS.tsx";
import { useSalesData } from "../../widgets/sales/SalesDataContext.ts";
import { useDescribeSalesPdf } from "../../widgets/sales/useDescribeSalesPdf.ts";
import { usePaymentCheckItem } from "../../widgets/sales/usePaymentCheckItem.ts";

/** What the cashier counts the drawer against. */
export const EndOfDayReportPage = () => (
  <ReportPage
    href={ROUTES.REPORTS_DAY}
    title="EndOfDay"
    description="EndOfDayReportDesc"
    collectionId="day"
    getDefaultLayout={getEndOfDayDefaultLayout}
    provider={EndOfDayDataProvider}
    useReport={useEndOfDayReport}
    period={Today}
    hasAddButton
  />
);

/** One day has no course over time. */
const withoutCourse = <Item,>({
  salesOverTimeChart: _,
  salesOverTimeTable: __,
  ...others
}: Readonly<Record<string, Item>>) => others;

/**
 * Layout and widgets pass through the same filter, so the board places no widget that the set
 * lacks. Both are built while the module loads, so withoutCourse has to be defined above them.
 */
const getEndOfDayDefaultLayout = createDefaultLayout(withoutCourse(SALES_LAYOUT));
const END_OF_DAY_WIDGETS = withoutCourse(SALES_WIDGETS);

/**
 * Hooks are called on every render here, also the one inside menuItems, so none of them may be
 * made conditional.
 */
function useEndOfDayReport(): Report {
  const { t } = useTranslation();
  const sales = useSalesData();
  const period = useDay(DATE_FORMAT.LEGACY_DATE);
  const describePdf = useDescribeSalesPdf();
  return {
    reading: sales,
    widgets: END_OF_DAY_WIDGETS,
    pdf: {
      fileName: "EndOfDayReport-A4.pdf",
      dialogTitle: t("EndOfDayReport"),
      // All of it, whatever stands on the board: it is filed away with the drawer's count.
      describe: () => describePdf({ period }),
    },
    menuItems: [usePaymentCheckItem()],
  };
}

/**
 * The same day as in the PDF, in the friendlier format.
 */
const Today = () => <Text>{useDay(DATE_FORMAT.FRIENDLY_DATE)}</Text>;

/** The day of the figures, also past midnight. */
function useDay(format: DATE_FORMAT): string {
  // Until the figures carry a start time, null is passed on in its place.
  const { formatTime } = useTimeZone();
  return formatTime({ timestamp: useSalesData().fromDateTime ?? null, format });
}
