/** Settings as the services keep them: a document is replaced as a whole and owned by the feature it is for. */
export interface SettingsDocument {
  businessId: string;
  /** Absent in documents for the whole business. */
  branchId?: string;
  /** In documents of one member. */
  userId?: string;
  settingId: string;
  [field: string]: unknown;
}
