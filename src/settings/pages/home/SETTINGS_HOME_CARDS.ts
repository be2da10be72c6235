/*
 * Defines the cards of the settings home and turns them into records with finished text and links.
 * SETTINGS_HOME_CARDS fixes the order of cards and sections by route alone. buildSettingsHomeCards
 * adds what ROUTE_METADATA and PAGE_SEARCH_STRING hold for those routes, translates the texts and
 * fills in the branch. As the translation happens during the call, another language or branch
 * needs a new call.
 */
import type { TFunction } from "i18next";
import { fillBranch } from "../../../core/addresses/branchSettingsLinks.ts";
import { ROUTE_METADATA } from "../../../core/addresses/ROUTE_METADATA.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import type { PageIcon } from "../../../core/addresses/RouteMeta.ts";
import type { NavigationCardSection } from "../../../design-system/frames/NavigationCardLink.tsx";
import { PAGE_SEARCH_STRING } from "./PAGE_SEARCH_STRING.ts";

/** Routes that have a place for a branch open the shell's current one. */
interface CardDefinition {
  href: ROUTES;
  spanRows: number;
  /**
   * `href` picks the texts and the icon of a section; `actualHref`, where given, replaces it as
   * the target of the link.
   */
  sections: readonly { href: ROUTES; actualHref?: ROUTES }[];
}

/** The search reads the record as text, in the order in which `buildSettingsHomeCards` makes its fields. */
export interface SettingsHomeCard {
  title: string;
  href: string;
  description: string;
  iconName: PageIcon | undefined;
  searchString: string[];
  id: string;
  illustration: string | undefined;
  sections: NavigationCardSection[];
  spanRows: number;
  newFeature: boolean | undefined;
}

/**
 * For cards whose sections link to their own routes. A card that needs `actualHref`, like the one
 * for bookings, is written out in full.
 */
const card = (href: ROUTES, spanRows: number, ...sections: ROUTES[]): CardDefinition => ({
  href,
  spanRows,
  sections: sections.map((section) => ({ href: section })),
});

export const SETTINGS_HOME_CARDS: readonly CardDefinition[] = [
  card(
    ROUTES.SETTINGS_BUSINESS,
    7,
    ROUTES.SETTINGS_BUSINESS_GENERAL,
    ROUTES.SETTINGS_BUSINESS_INTEGRATIONS,
    ROUTES.SETTINGS_BUSINESS_AUDIT,
    ROUTES.TOOLS_DATA_MIGRATION,
  ),
  card(ROUTES.SETTINGS_BRANCH, 3),
  card(
    ROUTES.SETTINGS_COMMUNICATIONS,
    5,
    ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE,
    ROUTES.SETTINGS_COMMUNICATIONS_WHATSAPP,
  ),
  card(
    ROUTES.SETTINGS_CHECKOUT,
    7,
    ROUTES.SETTINGS_CHECKOUT_DISPLAY,
    ROUTES.SETTINGS_CHECKOUT_RECEIPT,
    ROUTES.SETTINGS_CHECKOUT_CHARGES,
    ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS,
    ROUTES.SETTINGS_CHECKOUT_MENU_LAYOUT,
  ),
  card(ROUTES.SETTINGS_CUSTOMERS, 4, ROUTES.SETTINGS_CUSTOMERS_ATTRIBUTES),
  {
    href: ROUTES.SETTINGS_BOOKINGS,
    spanRows: 4,
    sections: [
      { href: ROUTES.SETTINGS_BOOKING, actualHref: ROUTES.SETTINGS_BOOKINGS },
      { href: ROUTES.SETTINGS_BOOKING_ATTRIBUTES },
    ],
  },
  card(
    ROUTES.SETTINGS_ACCOUNT,
    6,
    ROUTES.SETTINGS_ACCOUNT_GENERAL,
    ROUTES.SETTINGS_ACCOUNT_DATE_TIME,
    ROUTES.SETTINGS_ACCOUNT_NOTIFICATIONS,
    ROUTES.SETTINGS_ACCOUNT_APPEARANCE,
    ROUTES.SETTINGS_ACCOUNT_INTEGRATIONS,
  ),
  card(ROUTES.SETTINGS_EXPENSES, 4, ROUTES.SETTINGS_EXPENSES_GENERAL, ROUTES.SETTINGS_EXPENSES_CATEGORIES),
  card(ROUTES.SETTINGS_DEVICE, 3),
  card(
    ROUTES.SETTINGS_MINIPROGRAM,
    7,
    ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION,
    ROUTES.SETTINGS_WEBSITE_DATA_PRIVACY,
    ROUTES.SETTINGS_WEBSITE_BOOKING_POLICY,
    ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE,
    ROUTES.SETTINGS_WEBSITE_PAYMENT,
    ROUTES.SETTINGS_WEBSITE_SOCIAL_MEDIA_ICON,
  ),
];

export function buildSettingsHomeCards(t: TFunction, branchId = ""): SettingsHomeCard[] {
  // A route without the key gets an empty text, so that titles and descriptions are strings in
  // every record.
  const say = (key: string | undefined) => (key ? t(key) : "");
  return SETTINGS_HOME_CARDS.map(({ href, sections, spanRows }) => {
    const meta = ROUTE_METADATA[href];
    // The search words are spread into a new array because the table's lists are readonly while
    // `searchString` is not.
    return {
      title: say(meta.pageTitle),
      href: fillBranch(href, branchId),
      description: say(meta.pageDescription),
      iconName: meta.iconKey,
      searchString: [...(PAGE_SEARCH_STRING[href] ?? [])],
      id: meta.settingsId ?? "",
      illustration: meta.pageIllustration,
      sections: sections.map((section) => {
        // A section takes its title from `labelKey`, whereas a card takes it from `pageTitle`. The
        // first section under bookings is labelled by SETTINGS_BOOKING but opens
        // SETTINGS_BOOKINGS.
        const { labelKey, pageDescription, iconKey, newFeature } = ROUTE_METADATA[section.href];
        return {
          href: fillBranch(section.actualHref ?? section.href, branchId),
          title: say(labelKey),
          description: say(pageDescription),
          iconName: iconKey,
          newFeature,
        };
      }),
      spanRows,
      newFeature: meta.newFeature,
    };
  });
}
