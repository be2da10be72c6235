/*
 * Posts an account action with the person's auth headers and answers the body; a refusal or broken
 * connection rejects.
 */
import type { JoinWithCode } from "../../../contracts/services/AccountActions.ts";
import { getAuthHeaders } from "../identity/getAuthHeaders.ts";
import { accountApi } from "./serviceClients.ts";
import { takeBody } from "./takeAnswer.ts";

export const callAccountAction = async (action: JoinWithCode): Promise<{ businessId: string }> =>
  takeBody(accountApi.POST("/subscription/actions", { body: action, headers: await getAuthHeaders() }));
