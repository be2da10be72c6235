/** Joins an invited person to the business; without a code or a link, the e-mail has to be one that was invited. */
export interface JoinWithCode extends Partial<InvitedMember> {
  action: "join-with-code";
  userEmail: string;
  invitationCode?: string;
  /** She has agreed to lose what she has set up in a business of her own. */
  mayLoseOwnBusiness?: boolean;
}

export const INVITATION_CODE_LENGTH = 6;

/** Whom the link of an invitation names. */
export interface InvitedMember {
  businessId: string;
  userId: string;
}

/** The code of a refusal that asks whether the person will lose her own business; its details say what goes. */
export const LOSES_OWN_BUSINESS = "LOSES_OWN_BUSINESS";

export interface OwnBusiness {
  name: string;
  /** The names of its branches. */
  branches: string[];
}

/** Calls of the account service that change which business an account belongs to. */
export interface AccountActions {
  "/subscription/actions": { post: { body: JoinWithCode; answer: { businessId: string } } };
}
