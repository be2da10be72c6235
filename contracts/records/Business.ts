import type { BranchContacts } from "./Branch.ts";

export interface Business {
  businessId: string;
  name: string;
  /** The public alias, unique among businesses: letters a to z. */
  shortcode?: string;
  website?: string;
  companyIntro?: string;
  country?: string;
  contacts?: BranchContacts;
  currency?: string;
  timeZone?: string;
  businessLogoUrl?: string;
  regulatory?: { malaysia?: MalaysianRegistration };
  admins?: BusinessAdmin[];
  /** "tessaro" once the business runs on this edition of the dashboard. */
  orvellaVersion?: string;
  /** A notice to this business in markup, shown above every page. */
  customMessage?: string;
}

export interface MalaysianRegistration {
  registrationType?: "businessRegNo" | "individualIC" | "individualPassport";
  registrationId?: string;
  sstId?: string;
  tinId?: string;
  /** The industry code and its wording, under the names that the records carry. */
  miscCode?: string;
  misDescription?: string;
  companyType?: "Enterprise" | "Partnership" | "Sdn.Bhd.";
  nric?: string;
}

interface BusinessAdmin {
  userId: string;
}
