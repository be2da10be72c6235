import { logger } from "../logging/logger.ts";
import { isAuthError } from "./identityErrors.ts";

/**
 * The signed-in person's identity token; empty without one, which the services refuse. One that they have refused is
 * renewed: on a device whose clock was put back it runs out unnoticed. Fails like a broken connection where the
 * identity provider cannot be reached.
 */
export async function getIdToken(refused?: string): Promise<string> {
  try {
    const { fetchAuthSession } = await import("./identityClient.ts");
    const read = async (forceRefresh: boolean) =>
      (await fetchAuthSession({ forceRefresh })).tokens?.idToken?.toString() ?? "";
    const token = await read(false);
    return token && token === refused ? await read(true) : token;
  } catch (failure) {
    logger.error("Error getting token", failure);
    if (isAuthError(failure)) return "";
    throw new TypeError("The sign-in could not be renewed", { cause: failure });
  }
}
