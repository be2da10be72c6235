/*
 * Reads and saves one person's notification settings within one business. Both calls share a path
 * and differ in their answer: a reading may find nothing, a save gives back the stored whole.
 */
import type { NotificationSettings } from "../../../contracts/records/NotificationSettings.ts";
import type { NotificationSettingsChange } from "../../../contracts/services/PersonalCalls.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { logger } from "../../core/logging/logger.ts";
import { accountApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

/**
 * The names in braces are filled from the fields of Person, so the two have to be spelt alike.
 */
const PATH = "/b/{businessId}/u/{userId}/notification/settings";

interface Person {
  businessId: string;
  userId: string;
}

/** Null before the first save. */
export async function callGetNotificationSettings(path: Person): Promise<NotificationSettings | null> {
  const stored = await takeAnswer(
    accountApi.GET(PATH, { params: { path }, headers: await getAuthHeaders() }),
  );
  // An empty object counts as nothing saved, so callers have a single case to handle: null.
  return stored && Object.keys(stored).length > 0 ? stored : null;
}

/** The service merges the fields into what it has, and answers the whole. */
export async function callSetNotificationSettings(
  path: Person,
  fields: NotificationSettingsChange,
  deviceId: string,
): Promise<NotificationSettings> {
  logger.debug("[api] callSetNotificationSettings");
  // The ids come after the fields, so the body names the same person as the path even if the
  // fields hold ids too.
  const body = { ...fields, ...path, deviceId };
  return takeBody(accountApi.PUT(PATH, { params: { path }, body, headers: await getAuthHeaders() }));
}
