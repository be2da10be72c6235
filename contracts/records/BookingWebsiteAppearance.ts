import type { LandingPageWidget } from "./LandingPageWidget.ts";
import type { WebsiteTheme } from "./WebsiteTheme.ts";

/** How the public booking website looks. It may hold more, which every writer sends back unchanged. */
export interface BookingWebsiteAppearance {
  businessId?: string;
  settingId?: string;
  /** Of the document's layout. */
  version?: number;
  theme?: WebsiteTheme;
  /** Without tabs the website arranges the services by their tags. */
  serviceDisplayConfig?: ServiceDisplayTab[] | null;
  landingPageWidgets?: LandingPageWidget[];

  // No screen edits what follows.
  memberIntro?: { enabled?: boolean; members?: object[] };
  shouldDisplayGoogleMap?: boolean;
  shouldDisplayBusinessHours?: boolean;
  shouldDisplayShopClosureNotice?: boolean;
  shopClosureDate?: { start?: DayParts; end?: DayParts } | null;
  shopClosureReason?: string;
  highlightsTitle?: string;
  highlightsItem?: unknown;
}

export interface ServiceDisplayTab {
  tabName: string;
  /** In the order in which they show, with the names that they had when they were added. */
  services: ServiceDisplayItem[];
  /** Of `services`, in the same order. */
  serviceIds: string[];
}

export interface ServiceDisplayItem {
  serviceId: string;
  name: string;
}

/** Counted from 1. */
export interface DayParts {
  year?: number;
  month?: number;
  day?: number;
}
