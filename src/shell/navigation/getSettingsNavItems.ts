/*
 * Builds the tree of settings for one branch and returns either all of it or the items of one
 * group. Items are identified by href, which stays the same for each branch; those whose address
 * includes the branch also carry an actualHref to open.
 */
import { buildBranchSettingsLinks } from "../../core/addresses/branchSettingsLinks.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import type { NavItem } from "./NavItem.ts";

/** The settings, those of one branch among them; with a group's address only what is in that group. */
export function getSettingsNavItems(branchId?: string | null, groupHref?: string | null): NavItem[] {
  const items = listAll(branchId);
  // Only the top level is searched, by exact href. An unknown address and an item without subItems
  // both give an empty list, while a null or empty groupHref gives the whole tree.
  return groupHref ? (items.find(({ href }) => href === groupHref)?.subItems ?? []) : items;
}

/**
 * Each call builds new objects. The order here is the order in the menu, since filtering keeps it.
 */
function listAll(branchId?: string | null): NavItem[] {
  // For branch "b1" the bookings link is "/settings/bookings/b1"; without a branch it ends after
  // "/settings/bookings/". The item's href is untouched by this, so its label and rights are found
  // either way.
  const links = buildBranchSettingsLinks(branchId);
  return [
    { href: ROUTES.ALL_SETTINGS },
    { href: ROUTES.SETTINGS_BOOKINGS, actualHref: links.bookings },
    {
      href: ROUTES.SETTINGS_BUSINESS,
      subItems: [
        { href: ROUTES.SETTINGS_BUSINESS_GENERAL },
        { href: ROUTES.SETTINGS_BUSINESS_AUDIT },
        { href: ROUTES.SETTINGS_BUSINESS_INTEGRATIONS },
        { href: ROUTES.TOOLS_DATA_MIGRATION },
      ],
    },
    { href: ROUTES.SETTINGS_BRANCH },
    {
      href: ROUTES.SETTINGS_COMMUNICATIONS,
      subItems: [
        { href: ROUTES.SETTINGS_COMMUNICATIONS_WHATSAPP, actualHref: links.whatsapp },
        { href: ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE, actualHref: links.messageTemplate },
      ],
    },
    {
      href: ROUTES.SETTINGS_CHECKOUT,
      subItems: [
        { href: ROUTES.SETTINGS_CHECKOUT_RECEIPT },
        { href: ROUTES.SETTINGS_CHECKOUT_CHARGES },
        { href: ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS },
        { href: ROUTES.SETTINGS_CHECKOUT_MENU_LAYOUT },
      ],
    },
    { href: ROUTES.SETTINGS_CUSTOMERS, subItems: [{ href: ROUTES.SETTINGS_CUSTOMERS_ATTRIBUTES }] },
    { href: ROUTES.SETTINGS_DEVICE },
    {
      href: ROUTES.SETTINGS_ACCOUNT,
      subItems: [
        { href: ROUTES.SETTINGS_ACCOUNT_GENERAL },
        { href: ROUTES.SETTINGS_ACCOUNT_DATE_TIME },
        { href: ROUTES.SETTINGS_ACCOUNT_NOTIFICATIONS },
        { href: ROUTES.SETTINGS_ACCOUNT_APPEARANCE },
        { href: ROUTES.SETTINGS_ACCOUNT_INTEGRATIONS },
      ],
    },
    {
      href: ROUTES.SETTINGS_MINIPROGRAM,
      subItems: [
        { href: ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION },
        { href: ROUTES.SETTINGS_WEBSITE_DATA_PRIVACY },
        { href: ROUTES.SETTINGS_WEBSITE_BOOKING_POLICY },
        { href: ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE },
        { href: ROUTES.SETTINGS_WEBSITE_PAYMENT },
        { href: ROUTES.SETTINGS_WEBSITE_SOCIAL_MEDIA_ICON },
      ],
    },
  ];
}
