import type { BookingWebsiteAppearance } from "./records/BookingWebsiteAppearance.ts";
import type { BookingWebsiteClientSettings } from "./records/BookingWebsiteClientSettings.ts";

/** Where the local platform plays the booking site for its preview. */
export const MINI_SITE_PREVIEW_ADDRESS = "/platform/mini-site";

/** What the booking site's preview is told by the page around it, and shows in place of what is stored. */
export interface MiniprogramPreviewMessage
  extends Pick<BookingWebsiteAppearance, "theme" | "serviceDisplayConfig"> {
  websiteClientSettings?: BookingWebsiteClientSettings | undefined;
}
