/*
 * Gives screens the look of the booking website and saves their edits to it. The document is held
 * in its stored form, with defaults or a filtered theme put in on reading, and is shown with
 * calendar dates in place of day parts. A save goes the other way: the edit is resolved against
 * the stored document in the shown form, then turned back into what the service keeps.
 */
import { useMemo } from "react";
import type { BookingWebsiteAppearance } from "../../../contracts/records/BookingWebsiteAppearance.ts";
import { WEBSITE_THEME_DEFAULTS } from "../../../contracts/records/WebsiteTheme.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { type Changes, resolveChanges } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { getBusinessSetting, type SettingAddress } from "../../settings/records/businessSettingCalls.ts";
import { SETTING_ID } from "../../settings/records/SETTING_ID.ts";
import { useBusinessSetting } from "../../settings/records/useBusinessSetting.ts";
import { normaliseShopClosureDate, toStoredClosureDate } from "./normaliseShopClosureDate.ts";
import { toServiceTabs } from "./toServiceTabs.ts";

/**
 * Written with every save, whatever version the stored document had.
 */
const VERSION = 2.1;

/** What a business has before its first save, which stores it. */
const APPEARANCE_DEFAULTS = {
  version: VERSION,
  theme: WEBSITE_THEME_DEFAULTS,
  serviceDisplayConfig: null,
  memberIntro: { enabled: true, members: [] },
  shouldDisplayGoogleMap: false,
  shouldDisplayBusinessHours: false,
  shouldDisplayShopClosureNotice: false,
  shopClosureDate: null,
  highlightsTitle: "highlights",
} satisfies BookingWebsiteAppearance;

/** How the booking website looks. */
export function useBookingWebsiteAppearanceSettings() {
  const businessId = useAppContext().business?.businessId;
  const reader = useBusinessSetting({
    queryKey: QUERY_KEYS.website.appearance(businessId),
    businessId,
    settingId: SETTING_ID.WEBSITE_CUSTOMISATION_1,
    read: readAppearance,
  });
  const { setting } = reader;
  // Converting a whole closure period builds new objects. The memo keeps the result the same
  // between renders until the setting changes, so effects that depend on it do not run again.
  const appearanceSettings = useMemo(
    () => (setting ? normaliseShopClosureDate(setting) : undefined),
    [setting],
  );

  return {
    /** Undefined until it has been read. */
    appearanceSettings,
    isAppearanceSettingsFetched: reader.isFetched,
    isAppearanceSettingsLoading: reader.isLoading,
    error: reader.error,
    refetch: reader.refetch,
    /** Takes the edited fields alone, and lays them over the document as it is stored then. */
    async updateBookingWebsiteAppearanceSettings(edit: Changes<BookingWebsiteAppearance>) {
      // Spread last in the save, so an edit cannot change the address or the version.
      const own = { businessId, settingId: SETTING_ID.WEBSITE_CUSTOMISATION_1, version: VERSION };
      const saved = await reader.saveSetting((stored) => {
        // The edit holds calendar dates, so the stored document gets them too before the two are
        // brought together.
        const changes = resolveChanges<BookingWebsiteAppearance>(edit, normaliseShopClosureDate(stored));
        const { serviceDisplayConfig: tabs } = changes;
        return {
          ...toStoredClosureDate(changes),
          ...(tabs && { serviceDisplayConfig: toServiceTabs(tabs) }),
          ...own,
        };
      });
      // The caller gets the same form as appearanceSettings, not day parts.
      return normaliseShopClosureDate(saved);
    },
  };
}

async function readAppearance(address: SettingAddress) {
  const stored = await getBusinessSetting(address);
  // Never null: the defaults stand in when nothing is stored, already carrying the business and
  // setting ids.
  if (!stored) return { ...address, ...APPEARANCE_DEFAULTS };
  // Tokens without a default are dropped from the theme on reading. A document without a theme
  // stays as it is and gets no default one.
  return stored.theme ? { ...stored, theme: pickTokens(stored.theme) } : stored;
}

/** The booking site knows no others. */
const pickTokens = (theme: object) =>
  Object.fromEntries(Object.entries(theme).filter(([token]) => token in WEBSITE_THEME_DEFAULTS));
