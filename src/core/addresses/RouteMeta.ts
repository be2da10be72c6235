import type { PERMISSION_KEY } from "../../../contracts/permissions.ts";
import type { NAV_VISIBILITY_LEVEL } from "./NAV_VISIBILITY_LEVEL.ts";
import type { ROUTES } from "./ROUTES.ts";

/** What menus, hubs, headers and the access check know about a screen. The keys are text keys. */
export interface RouteMeta {
  href: ROUTES;
  labelKey: string;
  /** Stands for the label where there is little room. */
  shortLabelKey?: string;
  iconKey?: PageIcon;
  /** The right that opens the screen; without one every signed-in member may see it. */
  resourceType?: PERMISSION_KEY;
  visibilityLevel?: NAV_VISIBILITY_LEVEL;
  /** The phone's page header shows no way back. */
  isTopLevel?: boolean;
  newFeature?: boolean;
  demoModeBehavior?: "hide" | "disabled";

  /** The screen's card in the settings home. */
  pageTitle?: string;
  pageDescription?: string;
  pageIllustration?: string;
  settingsId?: string;
  relatedSettings?: readonly ROUTES[];
}

/** Names of the icon vocabulary. */
export type PageIcon =
  | ("addUser" | "analytics" | "appointment" | "attendance" | "bookingPolicy" | "bookings" | "branch")
  | ("business" | "calendar" | "campaign" | "campaignAttribution" | "carts" | "catalogue" | "charges")
  | ("chatHistory" | "checkout" | "commission" | "complete" | "credit" | "customAttribute" | "customer")
  | ("customerRegistry" | "customers" | "customisation" | "credentials" | "date" | "device" | "discount")
  | ("eye" | "help" | "home" | "image" | "invoice" | "link" | "marketting" | "notification" | "package")
  | ("payment" | "payments" | "pos" | "privacyNotice" | "product" | "profile" | "quotation" | "receipt")
  | ("report" | "rewardPts" | "sales" | "service" | "settings" | "snapshot" | "socialMedia" | "summary")
  | ("table" | "team" | "template" | "tools" | "upload" | "voucher" | "website" | "whatsapp");
