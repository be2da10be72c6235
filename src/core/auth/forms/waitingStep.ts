// Phones often reload the page while a person reads the code's message. What this tab keeps meanwhile lets the
// person go on; a password is never among it.
import type { InvitedMember } from "../../../../contracts/services/AccountActions.ts";
import { logger } from "../../logging/logger.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import { type AuthForms, NO_FORMS, openForm } from "./authForms.ts";

const WAITING_STEP_KEY = "orvella-auth-waiting-step";

const FORMS = ["signupConfirmEmailForm", "joinConfirmForm", "resetPasswordConfirmForm", "loginForm"] as const;

/** Which one is meant, of those that a person has: by the code that she typed, or by the link that she opened. */
export interface Invitation extends Partial<InvitedMember> {
  invitationCode?: string;
  /** The address of the link. */
  link?: string;
}

interface WaitingStep {
  /** Whose page the person is on. */
  form: (typeof FORMS)[number];
  email: string;
  /** To take up after the sign-in. */
  invitation?: Invitation | undefined;
}

export function keepWaitingStep(step: WaitingStep): void {
  try {
    sessionStorage.setItem(WAITING_STEP_KEY, JSON.stringify(step));
  } catch (failure) {
    logger.warn("[auth] A reload will empty the forms", failure);
  }
}

export function dropWaitingStep(): void {
  try {
    sessionStorage.removeItem(WAITING_STEP_KEY);
  } catch {
    // Without storage nothing was kept.
  }
}

/** The forms as a reload leaves them. */
export function restoreForms(): AuthForms {
  const forms = { ...NO_FORMS };
  const step = readWaitingStep();
  if (step !== undefined) openForm(forms, step.form).fields.email = step.email;
  return forms;
}

/** The invitation that waits for this e-mail; nobody else takes it up. */
export function findWaitingInvitation(email: string): Invitation | undefined {
  const step = readWaitingStep();
  return step && normalizeEmail(step.email) === normalizeEmail(email) ? step.invitation : undefined;
}

function readWaitingStep(): WaitingStep | undefined {
  try {
    const step: unknown = JSON.parse(sessionStorage.getItem(WAITING_STEP_KEY) ?? "null");
    return isWaitingStep(step) ? step : undefined;
  } catch {
    return undefined;
  }
}

function isWaitingStep(value: unknown): value is WaitingStep {
  const { form, email, invitation = {} } = Object(value) as Partial<WaitingStep>;
  return FORMS.some((name) => name === form) && typeof email === "string" && typeof invitation === "object";
}
