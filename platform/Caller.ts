import type { Member } from "../contracts/records/Member.ts";

/** Who is calling, taken from the bearer token; the member record is absent before a person joins a business. */
export interface Caller {
  username: string;
  email: string;
  userId: string | undefined;
  businessId: string | undefined;
  member: Member | undefined;
}
