import type { Member } from "../../contracts/records/Member.ts";
import type { Attributes } from "../identity/accounts.ts";
import type { RecordStore } from "../RecordStore.ts";
import { findTypedInSession } from "./signupSessions.ts";

type TypedDetails = Partial<Pick<Member, "userFirstName" | "userLastName" | "userPhoneNo">>;

/** The names and the phone number that a person typed when signing up; what was left empty is absent. */
export function readTypedDetails(store: RecordStore, attributes: Attributes): TypedDetails {
  const { email = "", given_name, family_name, phone_number } = attributes;
  const details = {
    userFirstName: given_name,
    userLastName: family_name,
    userPhoneNo: phone_number || findTypedInSession(store, email, "phoneNumber"),
  };
  return Object.fromEntries(Object.entries(details).filter(([, text]) => text?.trim()));
}
