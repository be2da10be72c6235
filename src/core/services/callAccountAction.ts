import type { JoinWithCode } from "../../../contracts/services/AccountActions.ts";
import { getAuthHeaders } from "../identity/getAuthHeaders.ts";
import { accountApi } from "./serviceClients.ts";

/** Answers nothing when the service refuses; fails only when it cannot be reached. */
export async function callAccountAction(action: JoinWithCode): Promise<{ businessId: string } | undefined> {
  const { data } = await accountApi.POST("/subscription/actions", {
    body: action,
    headers: await getAuthHeaders(),
  });
  return data;
}
