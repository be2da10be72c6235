/*
 * Follows and changes the state of a calendar link that is completed elsewhere. A login stores the
 * consent code with the status "activating"; the query then looks every three seconds until the
 * stored status changes or the attempt has lasted too long. Login, retry and disconnect all write
 * through one mutation, which reads the stored setting before laying its changes over it.
 */
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import {
  callGetUserSetting,
  callPutUserSetting,
  USER_SETTING_ID,
} from "../../core/preferences/userSettings.ts";
import { saveChanges } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { TimeService } from "../../core/time/TimeService.ts";
import { askForGoogleConsent, loadGoogleClient } from "./googleConsent.ts";
import { useUserSettingAddress } from "./useUserSettingAddress.ts";

export interface GoogleCalendarLink {
  connectionStatus?: string | undefined;
  tempCode?: string | undefined;
  tempScope?: string | undefined;
  connectedEmailAddress?: string | undefined;
  /** Unix seconds. */
  lastUpdatedAt?: number | undefined;
}

type LinkState = "connected" | "stuck" | "activating" | "notConnected";

const STUCK_AFTER_SECONDS = 120;
const LOOK_INTERVAL_MS = 3000;

/**
 * The age must exceed 120 seconds: with `now` at 1000, a link updated at 880 is still activating
 * and one updated at 879 is stuck. Without a time of update it never turns stuck.
 */
function judgeLink(link: GoogleCalendarLink | undefined, now: number): LinkState {
  if (link?.connectionStatus === "active") return "connected";
  if (link?.connectionStatus !== "activating") return "notConnected";
  return link.lastUpdatedAt && now - link.lastUpdatedAt > STUCK_AFTER_SECONDS ? "stuck" : "activating";
}

/**
 * The keys are present with undefined as their value, so an edit names the fields it clears
 * instead of leaving them out.
 */
const WITHOUT_ATTEMPT = { connectionStatus: undefined, tempCode: undefined, tempScope: undefined };

/** The link to the signed-in person's own Google calendar, which the services finish in their own time. */
export function useGoogleCalendarLink() {
  const queryClient = useQueryClient();
  const { currUser } = useAppContext();
  const address = useUserSettingAddress(USER_SETTING_ID.GGLE_INT);
  const queryKey = QUERY_KEYS.integrations.googleCalendar(address.businessId, address.userId);
  // The spread makes an empty object of a setting that does not exist. A query function may not
  // return undefined, and `judgeLink` reads the empty object as not connected.
  const read = async () => ({ ...(await callGetUserSetting(address)) }) as GoogleCalendarLink;
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey,
    queryFn: read,
    enabled: address.userId !== "",
    // Judged again after each reading; false ends the looking, both for a finished link and for a
    // stuck one.
    refetchInterval: ({ state }) =>
      judgeLink(state.data, TimeService.now()) === "activating" && LOOK_INTERVAL_MS,
    // It turns stuck by time alone, so a reading that brings nothing new is heard too.
    notifyOnChangeProps: "all",
    // The code must not reach the device's storage.
    meta: { cache: false },
  });
  const write = useMutation({
    async mutationFn(changes: GoogleCalendarLink) {
      const saved = await saveChanges({
        read,
        write: (input) => callPutUserSetting({ ...address, input }),
        changes,
      });
      // An earlier look that answers late would bring back the state from before the write.
      await queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData(queryKey, saved);
    },
    // After a failure the stored state is uncertain, so it is read again.
    onError: () => void query.refetch(),
  });
  useEffect(loadGoogleClient, []);

  return {
    /** Undefined while it is being read for the first time. */
    state: query.isPending ? undefined : judgeLink(query.data, TimeService.now()),
    connectedAccount: query.data?.connectedEmailAddress,
    error: query.error,
    refetch: query.refetch,
    isPending: write.isPending,
    async googleLogin(): Promise<void> {
      const consent = await askForGoogleConsent(currUser?.userEmail);
      // Without consent nothing is written, and the link stays as it was.
      if (!consent) return;
      await write.mutateAsync({
        connectionStatus: "activating",
        tempCode: consent.code,
        tempScope: consent.scope,
      });
    },
    // Clears the account's address along with the attempt.
    handleDisconnect: () => write.mutateAsync({ ...WITHOUT_ATTEMPT, connectedEmailAddress: undefined }),
    // Clears the attempt but keeps any connected address. The state falls back to "notConnected",
    // from which a new login can start; this does not ask for consent itself.
    handleRetry: () => write.mutateAsync(WITHOUT_ATTEMPT),
  };
}
