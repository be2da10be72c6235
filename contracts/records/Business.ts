export interface Business {
  businessId: string;
  name: string;
  shortcode?: string;
  website?: string;
  country?: string;
  currency?: string;
  timeZone?: string;
  businessLogoUrl?: string;
  regulatory?: { malaysia?: MalaysianRegistration };
  admins?: BusinessAdmin[];
  /** "tessaro" once the business runs on this edition of the dashboard. */
  orvellaVersion?: string;
}

export interface MalaysianRegistration {
  registrationType?: string;
  registrationId?: string;
  taxId?: string;
  salesTaxId?: string;
  industryCode?: string;
}

export interface BusinessAdmin {
  userId: string;
}
