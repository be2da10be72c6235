// The tabs above the settings pages of one group.
import type { TFunction } from "i18next";
import { getBranchSettingsLink } from "../../core/addresses/branchSettingsLinks.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";

/**
 * One tab: its text, already translated, and the address that stands for it. The functions below
 * build a new list on each call from the `t` they are given, so a list that is kept stays in the
 * language it was built with.
 */
interface SettingsTab {
  label: string;
  href: string;
  /** What a press opens, where that differs from the address that marks the tab. */
  actualHref?: string;
}

export const getAccountSettingsTabs = (t: TFunction): SettingsTab[] => [
  { label: t("General"), href: ROUTES.SETTINGS_ACCOUNT_GENERAL },
  { label: t("DateTime"), href: ROUTES.SETTINGS_ACCOUNT_DATE_TIME },
  { label: t("Notifications"), href: ROUTES.SETTINGS_ACCOUNT_NOTIFICATIONS },
  { label: t("Appearance"), href: ROUTES.SETTINGS_ACCOUNT_APPEARANCE },
];

/**
 * The third address comes from a `TOOLS` route and not from a `SETTINGS_BUSINESS` one, so nothing
 * should rely on these tabs having a prefix in common.
 */
export const getBusinessSettingsTabs = (t: TFunction): SettingsTab[] => [
  { label: t("General"), href: ROUTES.SETTINGS_BUSINESS_GENERAL },
  { label: t("AuditLog"), href: ROUTES.SETTINGS_BUSINESS_AUDIT },
  { label: t("DataMigration"), href: ROUTES.TOOLS_DATA_MIGRATION },
];

export const getCheckoutSettingsTabs = (t: TFunction): SettingsTab[] => [
  { label: t("Display"), href: ROUTES.SETTINGS_CHECKOUT_DISPLAY },
  { label: t("Receipt"), href: ROUTES.SETTINGS_CHECKOUT_RECEIPT },
  { label: t("Charges"), href: ROUTES.SETTINGS_CHECKOUT_CHARGES },
  { label: t("PaymentMethods"), href: ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS },
  { label: t("MenuLayout"), href: ROUTES.SETTINGS_CHECKOUT_MENU_LAYOUT },
];

/**
 * `useSettingsBreadcrumbs` calls this too: on small screens the last breadcrumb offers these tabs
 * as its options, so a change here shows up there as well.
 */
export const getExpensesSettingsTabs = (t: TFunction): SettingsTab[] => [
  { label: t("General"), href: ROUTES.SETTINGS_EXPENSES_GENERAL },
  { label: t("Categories"), href: ROUTES.SETTINGS_EXPENSES_CATEGORIES },
];

/**
 * Used for the breadcrumbs of small screens in the same way as the expenses tabs.
 */
export const getWebsiteSettingsTabs = (t: TFunction): SettingsTab[] => [
  { label: t("Appearance"), href: ROUTES.SETTINGS_WEBSITE_APPEARANCE },
  { label: t("DataPrivacy"), href: ROUTES.SETTINGS_WEBSITE_DATA_PRIVACY },
  { label: t("BookingPolicy"), href: ROUTES.SETTINGS_WEBSITE_BOOKING_POLICY },
  { label: t("BookingExperience"), href: ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE },
  { label: t("Payment"), href: ROUTES.SETTINGS_WEBSITE_PAYMENT },
  { label: t("SocialMediaIcon"), href: ROUTES.SETTINGS_WEBSITE_SOCIAL_MEDIA_ICON },
];

/**
 * `href` stays the route itself, which marks the tab, while `actualHref` is the link made for the
 * branch. Without a branch the link names none, as in `/settings/communications/whatsapp/`; null
 * and undefined are both accepted for that case.
 */
export const getCommunicationsSettingsTabs = (t: TFunction, branchId?: string | null): SettingsTab[] => [
  {
    label: t("WhatsApp"),
    href: ROUTES.SETTINGS_COMMUNICATIONS_WHATSAPP,
    actualHref: getBranchSettingsLink("whatsapp", branchId),
  },
  {
    label: t("Message"),
    href: ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE,
    actualHref: getBranchSettingsLink("messageTemplate", branchId),
  },
];
