import { getIdToken } from "./getIdToken.ts";

/** The headers of a call on behalf of the signed-in person; looked up afresh for each one. */
export async function getAuthHeaders(): Promise<{ Authorization: string }> {
  return { Authorization: `Bearer ${await getIdToken()}` };
}
