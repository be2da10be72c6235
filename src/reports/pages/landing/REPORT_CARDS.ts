// Where reporting begins: a card for each family of reports.
import type { TFunction } from "i18next";
import { ROUTE_METADATA } from "../../../core/addresses/ROUTE_METADATA.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";

/** Titles and descriptions are text keys. */
interface ReportCard {
  id: string;
  title: string;
  description: string;
  /**
   * Where the card leads, and also the route by which ReportsPage decides whether the member gets
   * to see the card.
   */
  href: ROUTES;
  illustration: string;
  /**
   * The reports listed within the card. Without them buildReportCards passes on an empty list.
   */
  sections?: readonly ReportSection[];
}

/**
 * Title and description are text keys here as well.
 */
type ReportSection = readonly [title: string, description: string, href: ROUTES];

/**
 * Shared by the full sales card and by the card for the day, so both describe the report alike.
 */
const END_OF_DAY: ReportSection = ["EndOfDay", "EndOfDayReportDesc", ROUTES.REPORTS_DAY];

/**
 * Also the base of the day's card, which replaces href and sections and keeps the rest. A change
 * to the title or picture here shows in both.
 */
const SALES: ReportCard = {
  id: "salesReport",
  title: "SalesReport",
  description: "SalesReportDesc",
  illustration: "/illustrations/reports/Browser stats.svg",
  href: ROUTES.REPORTS_SALES,
  sections: [END_OF_DAY, ["AllSales", "AllSalesReportDesc", ROUTES.REPORTS_SALES]],
};

/**
 * Stands both among all cards and alone for members with a right to their own figures.
 */
const MEMBERS: ReportCard = {
  id: "memberReport",
  title: "MemberReports",
  description: "MemberReportDesc",
  illustration: "/illustrations/reports/Team spirit.svg",
  href: ROUTES.REPORTS_MEMBER_COMMISSION,
};

/**
 * The three sets from which ReportsPage chooses one. The day's set needs its own href, because a
 * card is kept only if its route may be opened, and the route of all sales would rule it out for a
 * member with the daily right alone. Using satisfies checks the cards but keeps the names all, own
 * and day known to the compiler.
 */
export const REPORT_CARDS = {
  all: [
    SALES,
    MEMBERS,
    {
      id: "appointmentReport",
      title: "AppointmentReports",
      description: "AppointmentReportDesc",
      illustration: "/illustrations/reports/Online calendar.svg",
      href: ROUTES.REPORTS_APPOINTMENTS_INSIGHTS,
      sections: [["AppointmentInsights", "AppointmentInsightsDesc", ROUTES.REPORTS_APPOINTMENTS_INSIGHTS]],
    },
    {
      id: "customerReport",
      title: "CustomerReports",
      description: "CustomerReportDesc",
      illustration: "/illustrations/reports/Beauty salon.svg",
      href: ROUTES.REPORTS_CUSTOMERS_SIGNUP,
      sections: [
        ["CustomerSignup", "CustomerSignupAnalyticsDesc", ROUTES.REPORTS_CUSTOMERS_SIGNUP],
        ["CustomerVisit", "CustomerVisitAnalyticsDesc", ROUTES.REPORTS_CUSTOMERS_VISITS],
        [
          "CustomerFinancialSnapshots",
          "CustomerFinancialSnapshotsDesc",
          ROUTES.REPORTS_CUSTOMERS_FINANCIAL_SNAPSHOTS,
        ],
      ],
    },
    {
      id: "packages",
      title: "Packages",
      description: "PackagesDesc",
      illustration: "/illustrations/reports/Data analysis.svg",
      href: ROUTES.REPORTS_PACKAGES,
      sections: [
        ["AllPackagesUsageSummary", "AllPackagesUsageSummaryDesc", ROUTES.REPORTS_PACKAGES],
        // A single package's use is reached from the list of all.
        ["PackagesUsage", "PackagesUsageDesc", ROUTES.REPORTS_PACKAGES],
      ],
    },
    {
      id: "expenseReports",
      title: "ExpenseReports",
      description: "ExpenseReportsDesc",
      illustration: "/illustrations/settings/Accountant.svg",
      href: ROUTES.EXPENSES_REPORTS,
    },
    {
      id: "productsStock",
      title: "ProductsStock",
      description: "ProductsStockDesc",
      illustration: "/illustrations/reports/Checking boxes.svg",
      href: ROUTES.REPORTS_PRODUCTS_STOCK,
    },
  ],
  /** For members who see their own figures alone. */
  own: [MEMBERS],
  /** For members who see today's takings alone. */
  day: [{ ...SALES, href: ROUTES.REPORTS_DAY, sections: [END_OF_DAY] }],
} satisfies Record<string, readonly ReportCard[]>;

/**
 * Translates the cards when they are drawn, so the constants above can hold plain keys. What is
 * not a text, such as id, href and illustration, passes through unchanged. The icon of a section
 * comes from the metadata of its route, so two sections with the same route, as under packages,
 * share one icon.
 */
export const buildReportCards = (cards: readonly ReportCard[], t: TFunction) =>
  cards.map(({ title, description, sections = [], ...card }) => ({
    ...card,
    title: t(title),
    description: t(description),
    sections: sections.map(([name, explanation, href]) => ({
      title: t(name),
      description: t(explanation),
      href,
      iconName: ROUTE_METADATA[href].iconKey,
    })),
  }));
