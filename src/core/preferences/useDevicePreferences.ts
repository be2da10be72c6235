/*
 * Keeps the preferences on this device and the member's copy at the services in step. What the
 * query reads is merged into the local copy, and local changes still marked as unsaved go the
 * other way after a delay. Screens are given the local copy, so they need not wait for the
 * services. A saved record goes into both the local copy and the query cache.
 */
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { joinSignOut } from "../auth/signOutSteps.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../cache/QUERY_KEYS.ts";
import { logger } from "../logging/logger.ts";
import {
  DEFAULT_DEVICE_PREFERENCES,
  type DevicePreferences,
  layUnsavedOver,
  mergeDevicePreferences,
} from "./DevicePreferences.ts";
import { getDevicePrefs, type PreferencesOwner, putDevicePrefs } from "./devicePrefsCalls.ts";
import {
  changeDevicePreferences,
  getDevicePreferences,
  readLocalDevicePreferences,
  saveLocalDevicePreferences,
  useLocalDevicePreferences,
} from "./localDevicePreferences.ts";

/** A series of changes is saved once. */
const SAVE_DELAY_MS = 2000;

/** The preferences of this device, kept in step with the member's copy at the services. */
export function useDevicePreferences({ businessId = "", userId = "" }: Partial<PreferencesOwner>) {
  const queryClient = useQueryClient();
  const local = useLocalDevicePreferences();
  const isKnown = businessId !== "" && userId !== "";
  const { data: server } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.PREFERENCE],
    queryKey: QUERY_KEYS.personalSettings.devicePrefs(businessId, userId),
    queryFn: () => getDevicePrefs({ businessId, userId }),
    enabled: isKnown,
  });

  useEffect(() => {
    // Null, from a member without a saved copy, changes nothing here. The local copy is read
    // afresh, since this effect does not run again when `local` changes.
    if (server) saveLocalDevicePreferences(mergeDevicePreferences(server, readLocalDevicePreferences()));
  }, [server]);

  // A copy that could not be read is not saved over.
  const isAhead = server !== undefined && Boolean(local?.unsaved?.length);
  // A further change gives a new `local`, so React calls the returned `stop` and the delay starts
  // over.
  useEffect(() => {
    if (!isAhead || !local) return;
    const queryKey = QUERY_KEYS.personalSettings.devicePrefs(businessId, userId);
    return saveLater({ businessId, userId, local }, (saved) => {
      saveLocalDevicePreferences(saved);
      queryClient.setQueryData(queryKey, saved);
    });
  }, [isAhead, local, businessId, userId, queryClient]);

  return {
    preferences: local ?? DEFAULT_DEVICE_PREFERENCES,
    getPreferences: getDevicePreferences,
    updatePreferences: changeDevicePreferences,
  };
}

/** Saves in a moment, or as the person signs out; answers how to give it up. */
function saveLater(
  { local, ...owner }: PreferencesOwner & { local: DevicePreferences },
  onSaved: (saved: DevicePreferences) => void,
): () => void {
  let isWanted = true;
  const timer = setTimeout(save, SAVE_DELAY_MS);
  const leaveSignOut = joinSignOut({ send: save, stop });
  return stop;

  async function save() {
    // Signing out may call this before the timer fires, which would otherwise save a second time.
    clearTimeout(timer);
    try {
      // The put replaces everything, so the unsaved fields are laid over what is stored now, not
      // over the cached copy.
      const preferences = layUnsavedOver(await getDevicePrefs(owner), local);
      await putDevicePrefs(owner, preferences);
      // After `stop`, a newer change may be in the local copy, and this older record must not
      // replace it.
      if (isWanted) onSaved(preferences);
    } catch (failure) {
      logger.error("The device preferences could not be saved", failure);
    }
  }

  function stop() {
    isWanted = false;
    clearTimeout(timer);
    leaveSignOut();
  }
}
