import { getAuthHeaders } from "../identity/getAuthHeaders.ts";
import { accountApi } from "./serviceClients.ts";

/** Tells the account service that the person leaves; signing out does not depend on its answer. */
export async function callLogout(businessId: string, headers = getAuthHeaders()): Promise<void> {
  try {
    await accountApi.POST("/session/logout", { body: { businessId }, headers: await headers });
  } catch {
    // The identity provider ends the session; this call only lets the service know.
  }
}
