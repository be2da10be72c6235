// Links to single screens that need no more than a name or two.
import { fillAddress } from "./fillAddress.ts";
import { ROUTES } from "./ROUTES.ts";

export const buildPaymentDetailsLink = ({ id }: { id: string }) =>
  fillAddress(ROUTES.PAYMENTS_DETAILS, { id });

export const buildInvoiceDetailsLink = ({ id }: { id: string }) =>
  fillAddress(ROUTES.INVOICE_DETAILS, { id });

export const buildQuotationDetailsLink = ({ id }: { id: string }) =>
  fillAddress(ROUTES.QUOTATIONS_DETAILS, { id });

export const buildCampaignDetailsLink = ({ id }: { id: string }) =>
  fillAddress(ROUTES.MARKETING_CAMPAIGN_DETAILS, { id });

export const buildTeamDetailsLink = ({ id = "" }: { id?: string }) =>
  fillAddress(ROUTES.TEAM_DETAILS, { id });

export const buildDataMigrationCompetitorLink = (competitor: string) =>
  fillAddress(ROUTES.TOOLS_DATA_MIGRATION_COMPETITOR, { competitor });

export const buildDataMigrationUploadLink = (competitor: string, dataType: string) =>
  fillAddress(ROUTES.TOOLS_DATA_MIGRATION_UPLOAD, { competitor, dataType });

/** Articles are written in a language, whatever the country: "zh-CN" reads those in "zh". */
export const buildHelpArticleLink = ({ slug, locale }: { slug: string; locale?: string }) =>
  fillAddress(ROUTES.HELPS_ARTICLE, { slug, locale: (locale || "en").replace(/-.*/, "") });
