import { IDENTITY_ERROR, isIdentityErrorNamed } from "./identityErrors.ts";

/** The signed-in person as the identity provider knows them. */
export interface IdentityUser {
  username: string;
  userId: string;
  email?: string;
  /** "true" once the person has proven to own that address. */
  email_verified?: string;
  given_name?: string;
  family_name?: string;
  phone_number?: string;
  /** Tie the identity to its business and member record; absent before there is a business. */
  "custom:businessId"?: string;
  "custom:userId"?: string;
}

export async function readIdentityUser(): Promise<IdentityUser> {
  const { getCurrentUser } = await import("./identityClient.ts");
  return { ...(await getCurrentUser()), ...(await readAttributes()) };
}

/** The tokens at hand may have run out unnoticed, so only a refused renewal says that nobody is signed in. */
export async function readAttributes() {
  const { fetchAuthSession, fetchUserAttributes } = await import("./identityClient.ts");
  try {
    return await fetchUserAttributes();
  } catch (failure) {
    if (!isIdentityErrorNamed(failure, IDENTITY_ERROR.NotAuthorized)) throw failure;
    await fetchAuthSession({ forceRefresh: true });
    return fetchUserAttributes();
  }
}
