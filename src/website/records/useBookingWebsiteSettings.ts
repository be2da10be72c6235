import { useQuery, useQueryClient } from "@tanstack/react-query";
import type { BookingWebsiteClientSettings } from "../../../contracts/records/BookingWebsiteClientSettings.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { type Changes, resolveChanges, saveChanges } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { BOOKING_WEBSITE_CLIENT_ID, callPutClientSettings } from "./clientSettingsCalls.ts";
import { toFlags } from "./fieldRows.ts";
import { readBookingWebsiteSettings } from "./readBookingWebsiteSettings.ts";

export function useBookingWebsiteSettings() {
  const queryClient = useQueryClient();
  const { business } = useAppContext();
  const businessId = business?.businessId;
  const queryKey = QUERY_KEYS.website.bookingSettings(businessId);
  const read = () => readBookingWebsiteSettings(business);
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey,
    queryFn: read,
    enabled: Boolean(businessId),
    // The key of the payment gateway is in it.
    meta: { cache: false },
  });

  /** Lays the edited fields over the document as it is stored then. */
  async function updateBookingWebsiteSettings(edit: Changes<BookingWebsiteClientSettings>) {
    if (!businessId) throw new Error("Missing businessId for booking website settings update");
    const saved = await saveChanges({
      read,
      write: (settings) =>
        callPutClientSettings({ businessId, clientId: BOOKING_WEBSITE_CLIENT_ID, settings }),
      changes(stored) {
        const changes = resolveChanges<BookingWebsiteClientSettings>(edit, stored);
        return { ...changes, ...(changes.bf_customerFields && toFlags(changes.bf_customerFields)) };
      },
    });
    // An answer that is under way would put the old values back.
    await queryClient.cancelQueries({ queryKey });
    queryClient.setQueryData(queryKey, saved);
    void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.integrations.billplz(businessId) });
    return saved;
  }

  return {
    /** Undefined until it has been read. */
    bookingWebsiteSettings: query.data,
    // Getters, so that a reader is drawn again only for what it has asked about.
    get isBookingWebsiteSettingsFetched() {
      return query.isFetched;
    },
    get isBookingWebsiteSettingsLoading() {
      return query.isFetching;
    },
    error: query.error,
    refetch: query.refetch,
    updateBookingWebsiteSettings,
  };
}
