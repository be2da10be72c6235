export interface Price {
  /** In the currency's main unit. */
  amount?: number;
  /** Lower-case code; readers take the business's currency where it is missing. */
  currency?: string;
}
