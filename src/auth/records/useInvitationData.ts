/*
 * Takes the invitation from the "data" parameter of the address and passes it to the auth store in
 * two steps: one effect reports that it was opened, the other begins the sign-up form with it.
 */
import { useEffect, useMemo } from "react";
import { useSearchParams } from "react-router";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { type InvitationData, readInvitation } from "./readInvitation.ts";

/** The invitation in the address; the sign-up form begins with it, and then keeps what the person types. */
export function useInvitationData(): InvitationData | undefined {
  const data = useSearchParams()[0].get("data") ?? "";
  // The same object is kept while the parameter stays the same. A new one at each render would run
  // both effects again each time.
  const invitation = useMemo(() => readInvitation(data), [data]);
  const isForInvited = useAuthStore(({ signUpForm }) => signUpForm?.fields.email === invitation?.email);
  const onSignUpFormInit = useAuthStore((state) => state.onSignUpFormInit);
  const onInvitationOpened = useAuthStore((state) => state.onInvitationOpened);

  useEffect(() => {
    if (invitation !== undefined) onInvitationOpened(invitation.email, invitation);
  }, [invitation, onInvitationOpened]);

  useEffect(() => {
    // A form that already has the invitation's e-mail is not begun again, which would overwrite
    // the names and the phone number in it.
    if (invitation === undefined || isForInvited) return;
    const { email, phone: phoneNumber, firstName, lastName } = invitation;
    onSignUpFormInit({ email, phoneNumber, firstName, lastName });
  }, [invitation, isForInvited, onSignUpFormInit]);

  return invitation;
}
