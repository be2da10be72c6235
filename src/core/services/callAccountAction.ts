import type { JoinWithCode } from "../../../contracts/services/AccountActions.ts";
import { getAuthHeaders } from "../identity/getAuthHeaders.ts";
import { accountApi } from "./serviceClients.ts";
import { ServiceRefusal } from "./takeAnswer.ts";

/** Answers nothing when the service refuses; fails only when it cannot be reached or is down. */
export async function callAccountAction(action: JoinWithCode): Promise<{ businessId: string } | undefined> {
  const { data, error, response } = await accountApi.POST("/subscription/actions", {
    body: action,
    headers: await getAuthHeaders(),
  });
  if (response.status >= 500) throw new ServiceRefusal(response.status, error ?? {});
  return data;
}
