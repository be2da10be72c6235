// What the business service counts about a business's customers.

/** Days of the business's zone as "yyyy-MM-dd"; both belong to the period. */
export interface CustomerPeriod {
  businessId: string;
  afterDate: string;
  beforeDate: string;
}

/** How many have signed up. */
export interface CustomerDemographyRecord {
  /** By "yyyy". */
  birthYearCount?: Record<string, number>;
  genderCount?: Record<string, number>;
  /** By the tag's id. */
  tagsCount?: Record<string, number>;
}

export interface CustomerVisitRecord {
  /** The day and the hour in UTC: "2026-03-01#2". */
  "date#hourBlock"?: string;
  /** One for each visit. */
  customerIds?: string[];
}

/** What all customers held at the end of that day. */
export interface CustomerRewardsAndBalanceRecord {
  date?: string;
  totalRewardPointsBalance?: number;
  totalBalance?: number;
}

export interface CustomerAnalyticsCalls {
  "/analytics/customers/demography": {
    post: { body: CustomerPeriod; answer: { result?: CustomerDemographyRecord[] } };
  };
  "/analytics/customers/visits": {
    post: { body: CustomerPeriod & { branchId: string }; answer: { result?: CustomerVisitRecord[] } };
  };
  "/analytics/customers/rewardsAndBalance": {
    post: { body: CustomerPeriod; answer: { result?: CustomerRewardsAndBalanceRecord[] } };
  };
}
