/*
 * Reads the booking website's settings of a business, giving defaults where nothing is stored and
 * bringing older documents into their present form. One function returns the document unconverted,
 * and the other builds on it for readers who want field rows and a single payment channel. Nothing
 * is written back here.
 */
import type { BookingWebsiteClientSettings } from "../../../contracts/records/BookingWebsiteClientSettings.ts";
import type { Business } from "../../../contracts/records/Business.ts";
import { BOOKING_WEBSITE_CLIENT_ID, callGetClientSettings } from "./clientSettingsCalls.ts";
import { migrateLegacyCustomerFields } from "./migrateLegacyCustomerFields.ts";

/** What a business has before its first save, which stores it. Texts are empty. */
const CLIENT_SETTINGS_DEFAULTS: BookingWebsiteClientSettings = {
  disable_self_booking: false,
  show_catalogue: false,
  multi_service: false,
  default_countryCode: "MY",
  bs_branch: false,
  bs_service: false,
  bs_member: false,
  bs_hideAnyMember: false,
  bf_customerFields: ["phone", "name", "email"].map((fieldId) => ({
    fieldId,
    fieldType: "system",
    visibility: "show",
  })),
  bf_bookingFields: [],
  p_cash: false,
  p_online_deposit: false,
  p_online_full: false,
  p_online_deposit_value_type: "fixed",
  p_online_deposit_perc: 0,
  p_online_deposit_amt: 0,
  p_upfront_disc: 0,
  p_tax_perc: 0,
  p_other_charges: [],
};

/**
 * Null stands for no business; the country matters when the defaults are used.
 */
type Owner = Pick<Business, "businessId" | "country"> | null;

/** The website's document as the service holds it now. */
export async function readWebsiteDocument(business: Owner): Promise<BookingWebsiteClientSettings> {
  const address = { businessId: business?.businessId ?? "", clientId: BOOKING_WEBSITE_CLIENT_ID };
  const stored = await callGetClientSettings(address);
  if (stored) return stored;
  const { default_countryCode: country } = CLIENT_SETTINGS_DEFAULTS;
  // The address and the country go over the defaults, and an empty country falls back to "MY". The
  // copy is shallow: its lists are those of the constant, so they must not be changed in place.
  return { ...CLIENT_SETTINGS_DEFAULTS, ...address, default_countryCode: business?.country || country };
}

/** The same in its present form: older documents say some things in other ways. */
export async function readBookingWebsiteSettings(business: Owner): Promise<BookingWebsiteClientSettings> {
  const document = await readWebsiteDocument(business);
  const { p_online_channel: channel, ...settings } = migrateLegacyCustomerFields(document);
  // Older documents may hold a list of channels. Both "billplz" and ["billplz", "custom"] give
  // "billplz"; an empty list or no channel gives undefined, and the field is then left out.
  const [single] = [channel].flat();
  return single ? { ...settings, p_online_channel: single } : settings;
}
