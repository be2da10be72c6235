import type { Member } from "../contracts/records/Member.ts";

/** Who is calling, taken from the bearer token; the member record is absent before a person joins a business. */
export interface Caller {
  username: string;
  email: string;
  /** All that the identity provider knows of the person. */
  attributes: Record<string, string>;
  userId: string | undefined;
  businessId: string | undefined;
  member: Member | undefined;
}
