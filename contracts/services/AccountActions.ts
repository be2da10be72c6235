/** Joins an invited person to the business; without a code, the e-mail has to be one that was invited. */
export interface JoinWithCode {
  action: "join-with-code";
  userEmail: string;
  invitationCode?: string;
}

/** Calls of the account service that change which business an account belongs to. */
export interface AccountActions {
  "/subscription/actions": { post: { body: JoinWithCode; answer: { businessId: string } } };
}
