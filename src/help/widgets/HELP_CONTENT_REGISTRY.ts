/** Its keys are those of the namespace "help". */
interface HelpEntry {
  /**
   * A key of the namespace, not the text itself; HelpContent translates it and leaves the heading
   * out when there is none.
   */
  title?: string;
  i18nContentKey: string;
  /**
   * Used as the source of the image as it stands, with the translated title as its alternative
   * text.
   */
  imageUrl?: string;
  /**
   * The titles are keys too. The addresses also serve as React keys, so they must differ within an
   * entry.
   */
  learnMoreLinks?: { title: string; url: string }[];
}

/**
 * Looked up by the id given to HelpContent. The type accepts any string as a key, so a misspelt id
 * shows only at run time.
 */
export const HELP_CONTENT_REGISTRY: Record<string, HelpEntry> = {
  "payment-total-collection": { i18nContentKey: "paymentTotalCollection" },
  "payment-details-membership-snapshot": { i18nContentKey: "paymentDetailsMembershipSnapshot" },
  "payment-total-sales": { i18nContentKey: "paymentTotalSales" },
  "payment-total-tax": { i18nContentKey: "paymentTotalTax" },
  "payment-total-discount": { i18nContentKey: "paymentTotalDiscount" },
  "report-packages-total-unredeemed-credits": { i18nContentKey: "reportPackagesTotalUnredeemedCredits" },
  "report-packages-total-unredeemed-value": { i18nContentKey: "reportPackagesTotalUnredeemedValue" },
  "report-packages-name": { i18nContentKey: "reportPackagesName" },
  "report-packages-customer-purchases": { i18nContentKey: "reportPackagesCustomerPurchases" },
  "report-packages-unredeemed-credits": { i18nContentKey: "reportPackagesUnredeemedCredits" },
  "report-packages-total-value": { i18nContentKey: "reportPackagesTotalValue" },
  "report-packages-unredeemed-value": { i18nContentKey: "reportPackagesUnredeemedValue" },
  "miniprogram-preview-mobile-warning": { i18nContentKey: "miniprogramPreviewMobileWarning" },
  "color-input-format": { title: "ColorInputFormatTitle", i18nContentKey: "colorInputFormat" },
};
