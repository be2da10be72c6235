import { logger } from "../logging/logger.ts";

/** The signed-in person's identity token; empty without one, which the services refuse. */
export async function getIdToken(): Promise<string> {
  try {
    const { fetchAuthSession } = await import("./identityClient.ts");
    const { tokens } = await fetchAuthSession();
    return tokens?.idToken?.toString() ?? "";
  } catch (failure) {
    logger.error("Error getting token", failure);
    return "";
  }
}
