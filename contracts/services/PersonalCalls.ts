import type { NotificationSettings } from "../records/NotificationSettings.ts";

export type NotificationSettingsChange = NotificationSettings & { action?: "delete" };

export interface AccountDeletion {
  businessId: string;
  userEmail: string;
  reason?: string;
}

/** What a signed-in person asks of the account service about their own account. */
export interface PersonalCalls {
  /** A write is merged into the document, and answers all of it. */
  "/b/{businessId}/u/{userId}/notification/settings": {
    get: { answer: NotificationSettings | undefined };
    put: { body: NotificationSettingsChange; answer: NotificationSettings };
  };
  "/account": { post: { body: AccountDeletion } };
}
