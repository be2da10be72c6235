/*
 * Trades the claims of a signed-in person for their member record, business and branches at the
 * account service.
 */
import type { SessionClaims, SessionRecord } from "../../../../contracts/services/AccountService.ts";
import { getAuthHeaders } from "../../identity/getAuthHeaders.ts";
import { accountApi } from "../../services/serviceClients.ts";
import { takeAnswer } from "../../services/takeAnswer.ts";

/** An empty record stands for a person who belongs to no business. */
export async function callGetSessionData(claims: SessionClaims): Promise<SessionRecord> {
  const answer = await takeAnswer(
    accountApi.POST("/initial", { body: claims, headers: await getAuthHeaders() }),
  );
  // A missing answer fails here, too. An empty list passes: { result: [] } gives a record whose
  // three fields are undefined.
  if (!Array.isArray(answer?.result)) throw new Error("The account service has answered without a session");
  const { user, business, branches } = answer.result[0] ?? {};
  return { user, business, branches };
}
