// The documents in which the services keep one member's own settings.
import type { SettingsDocument } from "../../../contracts/records/SettingsDocument.ts";
import { getAuthHeaders } from "../identity/getAuthHeaders.ts";
import { businessApi } from "../services/serviceClients.ts";
import { takeAnswer, takeBody } from "../services/takeAnswer.ts";

/**
 * `as const` keeps the literal types, without which `DEVICE_PREFS` would be a mere string and not
 * fit `settingId`.
 */
export const USER_SETTING_ID = {
  GGLE_INT: "GGLE_INT",
  TIME_N_DATE: "TIME_N_DATE",
  DEVICE_PREFS: "DEVICE_PREFS",
} as const;
/**
 * Made from the keys, so each value above has to repeat its key.
 */
export type USER_SETTING_ID = keyof typeof USER_SETTING_ID;

/**
 * The three parts together name one document, and both calls put them into the path.
 */
export interface UserSettingAddress {
  businessId: string;
  userId: string;
  settingId: USER_SETTING_ID;
}

/** Nothing before the first save. */
export async function callGetUserSetting({
  businessId,
  userId,
  settingId,
}: UserSettingAddress): Promise<SettingsDocument | undefined> {
  // The result may be undefined, unlike that of the PUT below, which uses `takeBody`.
  return takeAnswer(
    businessApi.GET("/b/{businessId}/u/{userId}/s/{settingId}", {
      params: { path: { businessId, userId, settingId } },
      headers: await getAuthHeaders(),
    }),
  );
}

/** Replaces the whole document, and answers it as saved. */
export async function callPutUserSetting({
  businessId,
  userId,
  settingId,
  input,
}: UserSettingAddress & { input: object }): Promise<SettingsDocument> {
  // `input` is spread last in the body, so it should have no fields named like the parts of the
  // address.
  return takeBody(
    businessApi.PUT("/b/{businessId}/u/{userId}/s/{settingId}", {
      params: { path: { businessId, userId, settingId } },
      body: { businessId, userId, settingId, ...input },
      headers: await getAuthHeaders(),
    }),
  );
}
