// What a help card shows, and how each kind of it looks.
import type { BadgePreset } from "../badges/BADGE_PRESETS.ts";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import { USER_COLOR } from "../tokens/USER_COLOR.ts";

export interface HelpCardItem {
  title: string;
  summary?: string | undefined;
  /** Markdown. */
  content?: string | undefined;
  contentType?: string | undefined;
  slug?: string | undefined;
  locale?: string | undefined;
  tags?: readonly string[] | undefined;
  videos?: readonly { url: string }[] | undefined;
  images?: readonly { url: string; thumbnailUrl?: string }[] | undefined;
  /** The episodes of a series. */
  children?: readonly HelpCardItem[] | undefined;
  /** Of a film, as a text. */
  duration?: string | undefined;
}

interface ContentLook {
  iconName: IconName;
  /** None leaves the card its own ground. */
  color?: USER_COLOR;
}

/**
 * Looked up by an item's contentType. The badges below have their own keys, so a word known here
 * may be unknown there: "article" has a look but no badge of its own.
 */
const CONTENT_LOOKS: Record<string, ContentLook> = {
  faq: { iconName: "info", color: USER_COLOR.LAVENDER },
  article: { iconName: "article", color: USER_COLOR.BUTTERCREAM },
  tutorial: { iconName: "tutorial", color: USER_COLOR.PEACH },
  search: { iconName: "search", color: USER_COLOR.POWDER_BLUE },
};

export function findContentLook({ contentType }: HelpCardItem): ContentLook {
  // A missing or empty contentType gives the article icon and no color at all, so the card keeps
  // its own ground.
  if (!contentType) return { iconName: "article" };
  // A word outside the table, such as "video", also gets the article icon, but on light gray.
  return CONTENT_LOOKS[contentType] ?? { iconName: "article", color: USER_COLOR.LIGHT_GRAY_USER };
}

interface HelpBadge {
  preset: BadgePreset;
  i18nLabel: string;
}

/**
 * HelpCardFrame spreads an entry straight into Badge, so these field names have to match Badge's
 * props.
 */
const BADGES: Record<string, HelpBadge> = {
  faq: { preset: "success", i18nLabel: "FAQ" },
  "help-article": { preset: "brand", i18nLabel: "Article" },
  tutorial: { preset: "information", i18nLabel: "Tutorial" },
};

/**
 * Total over any word: "faq" gives the success badge, while "video" falls through to the neutral
 * "Help".
 */
export const findHelpBadge = (type: string): HelpBadge =>
  BADGES[type] ?? { preset: "neutral", i18nLabel: "Help" };
