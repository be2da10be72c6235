/** Follows a new sign-up through its steps; made before there is an account. */
export interface SignupSessionRecord {
  prospectId: string;
  sessionId: string;
  email: string;
  firstName?: string;
  lastName?: string;
  phoneNumber?: string;
  businessName?: string;
  leadType?: "direct_brochure_signup";
  signupSession: SignupProgressRecord;
}

export interface SignupProgressRecord {
  currentStep: SignupStep;
  completedSteps: SignupStep[];
  status: "active" | "abandoned";
  /** Unix seconds. */
  expiresAt?: number;
  lastError?: string;
}

/** The last one stands for everything after the proven e-mail. */
export type SignupStep = "signup" | "email-confirm" | "business-setup";
