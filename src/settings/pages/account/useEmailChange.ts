// Each step has two halves, one at the identity provider and one on the member's record. When the second fails,
// the next try repeats only that one.

import { useEffect, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { MEMBER_OPERATION } from "../../../../contracts/members.ts";
import { useAuthStore } from "../../../core/auth/AuthContext.ts";
import { confirmEmailUpdate, updateEmail } from "../../../core/identity/credentials.ts";
import { readIdentityUser } from "../../../core/identity/IdentityUser.ts";
import { logger } from "../../../core/logging/logger.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { isAnswerLost } from "../../../core/services/lostAnswers.ts";
import { ServiceRefusal } from "../../../core/services/takeAnswer.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { ensureFreshCognitoSession } from "../../../core/session/calls/ensureFreshCognitoSession.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { normalizeEmail } from "../../../core/values/normalizeEmail.ts";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import { useOwnMember } from "../../../team/records/useOwnMember.ts";

/**
 * The step held in state. The one that callers see is derived from it and from the member's record
 * further down.
 */
type Step = "idle" | "enter-email" | "verify-code";

const IDLE = { step: "idle" as Step, typedEmail: "", verificationCode: "", error: "" };

/**
 * Keys are looked for as substrings of the failure's text, and the values are translation keys.
 * The first match in this order wins.
 */
const FAILURE_TEXTS = {
  AliasExistsException: "EmailAlreadyInUse",
  LimitExceededException: "TooManyAttempts",
  InvalidParameterException: "InvalidEmailFormat",
  CodeMismatchException: "InvalidVerificationCode",
  ExpiredCodeException: "VerificationCodeExpired",
} as const;

export type EmailChange = ReturnType<typeof useEmailChange>;

/**
 * Runs a change of e-mail from typing the address to confirming the code. `request` and `confirm`
 * go through `run`, which lets one action through at a time and turns failures into `error`. The
 * member's record carries the pending change, so it outlives this hook's own state.
 */
export function useEmailChange() {
  const { t } = useTranslation();
  const { member, send } = useOwnMember();
  const onUserUpdated = useAuthStore((state) => state.onUserUpdated);
  const addToast = useAppStore((state) => state.addGlobalToast);
  const [state, setState] = useState(IDLE);
  const [isSubmitting, setSubmitting] = useState(false);
  // A ref, because a second press may arrive before the next render, when `isSubmitting` would
  // still read false in the old closure.
  const isBusy = useRef(false);
  /** The address that has a code which the member's record does not know of yet. */
  const codeSentTo = useRef("");
  // Merges into the latest state, so several calls within one action do not overwrite each other's
  // fields.
  const change = (fields: Partial<typeof IDLE>) => setState((known) => ({ ...known, ...fields }));

  const { pendingEmail, pendingEmailExpiresAt: expiresAt } = member ?? {};
  // A pending change without an expiry time counts as not expired.
  const isExpired = Boolean(pendingEmail && expiresAt && expiresAt < TimeService.now());
  // After a reload the state is "idle" again, yet a live pending change on the record leads
  // straight to "verify-code". An explicit "enter-email" is kept even then, so the member can
  // still pick another address. An expired change leaves the step at "idle".
  const step = state.step === "idle" && pendingEmail && !isExpired ? "verify-code" : state.step;
  // While a code is awaited the record's address comes first; the typed one fills in until the
  // record shows it.
  const newEmail = step === "verify-code" ? (pendingEmail ?? state.typedEmail) : state.typedEmail;
  const address = newEmail.trim().toLowerCase();

  async function run(work: () => Promise<void>): Promise<void> {
    // Nothing runs before the member is loaded, and a press during a running action is dropped,
    // not queued.
    if (isBusy.current || !member) return;
    isBusy.current = true;
    setSubmitting(true);
    change({ error: "" });
    try {
      await work();
    } catch (failure) {
      // Without a match the empty array leaves `i18nText` undefined, and the text falls back to
      // "SomethingWentWrong".
      const [, i18nText] =
        Object.entries(FAILURE_TEXTS).find(([name]) => String(failure).includes(name)) ?? [];
      // Refusals and lost answers of the services are worded by `describeFailure`; the table above
      // covers the identity provider's errors.
      const isOfServices = failure instanceof ServiceRefusal || isAnswerLost(failure);
      change({ error: isOfServices ? describeFailure(failure) : t(i18nText ?? "SomethingWentWrong") });
    } finally {
      isBusy.current = false;
      setSubmitting(false);
    }
  }

  async function request(): Promise<void> {
    // If `updateEmail` passed but `send` failed, the ref still holds the address, so the next try
    // skips the provider and repeats just the record's half. Another address does not match and
    // asks for a new code.
    if (codeSentTo.current !== address) await updateEmail(address);
    codeSentTo.current = address;
    await send(MEMBER_OPERATION.request_email_change, { userEmail: address });
    // Cleared once both halves are through; otherwise a resend for the same address would skip the
    // provider and send no code.
    codeSentTo.current = "";
    change({ step: "verify-code", verificationCode: "" });
  }

  /**
   * A code counts once, so the identity provider is asked whether it has passed. The old address proves nothing, nor
   * does a new one that the provider has taken over without a proof.
   */
  async function isProven(address: string): Promise<boolean> {
    // If the pending address equals the current one, a verified address at the provider says
    // nothing about this change, so the code is still required.
    if (pendingEmail === member?.userEmail) return false;
    // `email_verified` arrives as text, hence the comparison with "true".
    const { email, email_verified } = await readIdentityUser();
    return email_verified === "true" && normalizeEmail(email) === address;
  }

  async function finish(userEmail: string): Promise<void> {
    // The services read the address from the token.
    await ensureFreshCognitoSession(true);
    // Runs after the forced refresh and before the record's half, so the auth store already holds
    // the new address even if `send` then fails.
    onUserUpdated(await readIdentityUser());
    await send(MEMBER_OPERATION.change_email, { userEmail });
    addToast({
      toastId: createRandomId(),
      color: "success",
      title: t("EmailChanged"),
      children: t("EmailChangedSuccessfully"),
    });
  }

  async function confirm(): Promise<void> {
    // When an earlier try confirmed the code but `finish` failed, the provider already reports the
    // address as proven. The used code is then not sent again, and the work resumes at `finish`.
    if (!(await isProven(address))) await confirmEmailUpdate(state.verificationCode.trim());
    await finish(address);
    setState(IDLE);
  }

  /** What the identity provider has confirmed can no longer be called off, only completed. */
  const drop = useStableCallback(async (pending: string) => {
    if (await isProven(pending)) await finish(pending);
    else await send(MEMBER_OPERATION.cancel_email_change);
  });

  useEffect(() => {
    if (!isExpired || !pendingEmail) return;
    // Nobody pressed anything here, so a failure goes to the log and not into `error`.
    drop(pendingEmail)?.catch((failure) =>
      logger.warn("An expired change of e-mail could not be dropped", failure),
    );
  }, [isExpired, pendingEmail, drop]);

  return {
    step,
    newEmail,
    verificationCode: state.verificationCode,
    error: state.error,
    isSubmitting,
    expiresAt,
    setNewEmail: (typedEmail: string) => change({ typedEmail }),
    setVerificationCode: (verificationCode: string) => change({ verificationCode }),
    startEmailChange: () => change({ step: "enter-email", error: "" }),
    handleSubmit: () => void run(step === "enter-email" ? request : confirm),
    // Keeps the address for correction but clears the code and the error. Setting "enter-email" is
    // what overrides the record's pending change.
    handleChangeEmailAddress: () => setState({ ...IDLE, step: "enter-email", typedEmail: newEmail }),
    handleResendCode: () =>
      void run(async () => {
        await request();
        addToast({
          toastId: createRandomId(),
          color: "success",
          title: t("VerificationCodeResent"),
          children: t("VerificationCodeSentToEmail", { email: address }),
        });
      }),
    // The state is reset after `drop` has succeeded; on a failure the step stays and the error
    // shows. If the provider had already confirmed the address, cancelling completes the change
    // instead.
    handleCancel: () =>
      void run(async () => {
        if (pendingEmail) await drop(pendingEmail);
        setState(IDLE);
      }),
  };
}
