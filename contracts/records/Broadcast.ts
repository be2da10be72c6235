/** By language code. */
type Translations = Record<string, string>;

/** What the maker of the dashboard announces to businesses. */
export interface Broadcast {
  broadcastId: string;
  title?: Translations;
  /** Markup. */
  content?: Translations;
  /** The language for readers whose own is missing. */
  defaultLocale?: string;
  placement?: "banner_top" | "popup_bottom_left";
  /** Where it is false, the announcement stays after it was seen. */
  dismissable?: boolean;
  viewed?: boolean;
  viewedAt?: number;
  createdAt?: number;
  startsAt?: number;
  ctaText?: Translations;
  ctaUrl?: string;
  /** Pictures or films. The first one shows. */
  imageUrls?: string[];
  items?: BroadcastItem[];
}

export interface BroadcastItem {
  title?: Translations;
  /** Markup. */
  description?: Translations;
  ctaUrl?: string;
}

/** Advice for the home page, one a day. */
export interface Tip {
  title?: Translations;
  content?: Translations;
  defaultLocale?: string;
  /** A web address, or a path of the dashboard. */
  ctaUrl?: string;
  /** What the button says that leads there. */
  ctaLabel?: Translations;
}

export interface BroadcastList {
  broadcasts: Broadcast[];
  tips?: Tip[];
}
