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
  const { fetchUserAttributes, getCurrentUser } = await import("./identityClient.ts");
  return { ...(await getCurrentUser()), ...(await fetchUserAttributes()) };
}
