/*
 * Reads a person's calendar preferences from their own stored document and saves changes to it.
 * The query caches the raw document, and its select fills the gaps with defaults, so a save can
 * put its result into the same cache entry and have it shaped the same way.
 */
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import {
  callGetUserSetting,
  callPutUserSetting,
  USER_SETTING_ID,
} from "../../core/preferences/userSettings.ts";
import { saveChanges } from "../../core/services/recordChanges.ts";
import {
  type CalendarPreferences,
  DEFAULT_CALENDAR_PREFERENCES,
} from "../../core/time/calendarPreferences.ts";
import { useUserSettingAddress } from "./useUserSettingAddress.ts";

/** Carries the first day of the week and the clock from one device of a person to another. */
export function useTimeDateSettings() {
  const queryClient = useQueryClient();
  const address = useUserSettingAddress(USER_SETTING_ID.TIME_N_DATE);
  const queryKey = QUERY_KEYS.personalSettings.timeDate(address.businessId, address.userId);
  const { data } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.PREFERENCE],
    queryKey,
    // A query function must not answer undefined, so null stands for a document that was never
    // saved.
    queryFn: async () => (await callGetUserSetting(address)) ?? null,
    // Null stays null, which lets the caller tell "never saved" from "saved"; undefined means not
    // read yet.
    select: (stored) => stored && toCalendarPreferences(stored),
    enabled: address.userId !== "",
  });
  return {
    timeDateSettings: data,
    async updateTimeDateSettings(input: CalendarPreferences): Promise<void> {
      // An answer that is under way would put the old values back.
      await queryClient.cancelQueries({ queryKey });
      const saved = await saveChanges<object>({
        // Without a stored document the changes are laid over an empty one.
        read: async () => (await callGetUserSetting(address)) ?? {},
        write: (stored) => callPutUserSetting({ ...address, input: stored }),
        changes: input,
      });
      queryClient.setQueryData(queryKey, saved);
    },
  };
}

/** Older records may lack any field. */
export function toCalendarPreferences(stored: object | null | undefined): CalendarPreferences {
  // Stored fields win over the defaults: a record with only timeFormat keeps it and gets the
  // default startsAt and timeZone. Spreading null or undefined adds nothing, so the result is then
  // all defaults.
  const { startsAt, timeZone, timeFormat } = { ...DEFAULT_CALENDAR_PREFERENCES, ...stored };
  return { startsAt, timeZone, timeFormat };
}
