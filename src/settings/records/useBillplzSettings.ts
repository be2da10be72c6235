/*
 * Reads the payment account out of the booking website's settings document and writes edits back
 * into that same document. A save reads the stored document, lays the changes over it, writes the
 * whole and puts the picked fields into the query cache. Connecting, editing and disconnecting all
 * take this one path.
 */
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import type { BillplzSettings } from "../../../contracts/records/BookingWebsiteClientSettings.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { type Changes, pickLike, resolveChanges, saveChanges } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import {
  BOOKING_WEBSITE_CLIENT_ID,
  callPutClientSettings,
} from "../../website/records/clientSettingsCalls.ts";
import { readWebsiteDocument } from "../../website/records/readBookingWebsiteSettings.ts";

/**
 * Serves twice: as the pattern of fields for `pickLike`, and as the set of empty values that
 * `disconnect` saves.
 */
const NO_ACCOUNT: Required<BillplzSettings> = {
  byoApiKey: "",
  byoCollectionId: "",
  byoCollectionName: "",
  recipientEmail: "",
  recipientPhoneNo: "",
};

/** The business's account at the payment gateway: five fields in the booking website's document. */
export function useBillplzSettings() {
  const queryClient = useQueryClient();
  const { business } = useAppContext();
  const businessId = business?.businessId;
  const address = { businessId: businessId ?? "", clientId: BOOKING_WEBSITE_CLIENT_ID };
  const read = () => readWebsiteDocument(business);
  const queryKey = QUERY_KEYS.integrations.billplz(businessId);
  const {
    data: settings,
    isLoading,
    error,
    refetch,
  } = useQuery({
    queryKey,
    queryFn: async () => pickAccount(await read()),
    enabled: Boolean(businessId),
    // The key must not reach the device's storage.
    meta: { cache: false },
  });

  // Mutations with the same scope id run one after another, so two saves for one business cannot
  // overlap between reading and writing the document.
  const update = useMutation({
    scope: { id: `gateway account ${businessId}` },
    async mutationFn(changes: Changes<BillplzSettings>): Promise<BillplzSettings> {
      const saved = await saveChanges({
        read,
        write: (whole) => callPutClientSettings({ ...address, settings: whole }),
        changes(stored) {
          // The collection's name is the services' to look up anew. What is empty leaves the document.
          const fields = { ...resolveChanges<BillplzSettings>(changes, stored), byoCollectionName: "" };
          // Empty strings become undefined here. An edit that yields { byoApiKey: "k",
          // recipientEmail: "" } goes on as "k" and undefined, with the collection name undefined
          // as well.
          return Object.fromEntries(
            Object.entries(fields).map(([name, value]) => [name, value || undefined]),
          );
        },
      });
      // A read that began before the save could otherwise finish after it and put the old account
      // back in the cache.
      await queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData(queryKey, pickAccount(saved));
      return pickAccount(saved);
    },
    // Runs after a failure too, since a failed write may still have changed the document. The
    // booking and payment settings of the website are marked stale along with the account.
    onSettled() {
      const { bookingSettings, paymentSettings } = QUERY_KEYS.website;
      for (const stale of [queryKey, bookingSettings(businessId), paymentSettings(businessId)]) {
        void queryClient.invalidateQueries({ queryKey: stale });
      }
    },
  });

  return {
    /** Undefined until they have been read. */
    settings,
    isConnected: Boolean(settings?.byoApiKey && settings.byoCollectionId),
    isLoading,
    error,
    refetch,
    isUpdating: update.isPending,
    /** Lays the edited fields over the document as it is stored then. */
    updateSettings: update.mutateAsync,
    // Goes through the same save as an edit, where each empty value turns into undefined.
    disconnect: () => update.mutateAsync(NO_ACCOUNT),
  };
}

const pickAccount = (document: BillplzSettings): BillplzSettings => pickLike(document, NO_ACCOUNT);
