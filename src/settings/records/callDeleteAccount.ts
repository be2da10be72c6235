/*
 * Sends a person's request to delete their account, with the headers of their session. The answer
 * is awaited but not passed on.
 */
import type { AccountDeletion } from "../../../contracts/services/PersonalCalls.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { accountApi } from "../../core/services/serviceClients.ts";
import { takeAnswer } from "../../core/services/takeAnswer.ts";

/** Only files the request: the account service does the deleting. */
export async function callDeleteAccount({ reason, ...request }: AccountDeletion): Promise<void> {
  // An empty reason counts as none: the key is left out of the body and not sent as an empty text.
  const body = reason ? { ...request, reason } : request;
  await takeAnswer(accountApi.POST("/account", { body, headers: await getAuthHeaders() }));
}
