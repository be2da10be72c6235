/*
 * Takes an email address and a reason from a visitor and posts them as a request to delete an
 * account. A single status decides what is drawn: the form, the form while it is sending, the form
 * with an error, or a confirmation in its place. Sending is left to a helper that turns each
 * outcome into true or false, so the page has no exceptions to deal with.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { AccountDeleteRequest } from "../../../contracts/accountDeleteRequest.ts";
import { isEmailAddress } from "../../../rules/isEmailAddress.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { LogoText } from "../../design-system/display/LogoText.tsx";
import { TextField } from "../../design-system/fields/TextField.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { AuthForm } from "../widgets/AuthForm.tsx";
import { FormAlert } from "../widgets/FormAlert.tsx";
import { PublicPageFrame } from "../widgets/PublicPageFrame.tsx";
import styles from "./publicPages.module.css";

/** Anybody may ask, without signing in; a person at Orvella then makes sure and deletes. */
export function AccountDeleteRequestPage() {
  const { t } = useTranslation();
  // Goes from idle to submitting, and from there to success or error. An error can be followed by
  // another attempt, while success is final for as long as the page stays mounted.
  const [status, setStatus] = useState<"idle" | "submitting" | "success" | "error">("idle");
  const [request, setRequest] = useState<AccountDeleteRequest>({ email: "", reason: "" });
  // Worked out again at each render, so the button follows the typing. Only the address counts:
  // the reason may stay empty and is then sent as an empty string.
  const isValid = isEmailAddress(request.email);
  const support = { email: SETTINGS.supportEmail };
  const topBar = (
    <div className={styles.wordMark}>
      <LogoText variant="text" size="s" />
    </div>
  );

  async function submit() {
    // Repeats the condition of the button, so a submit that reaches the form in another way sends
    // nothing either.
    if (!isValid) return;
    // Set before the wait, so that the form shows as loading during the request and the error of
    // an earlier attempt disappears.
    setStatus("submitting");
    // `send` answers false instead of rejecting, so a lost connection cannot leave the page in the
    // submitting state.
    setStatus((await send(request)) ? "success" : "error");
  }

  // Replaces the form altogether, so the same request cannot be sent again from this screen.
  if (status === "success") {
    return (
      <PublicPageFrame topBar={topBar} title={t("AccountDeleteRequestSubmitted")}>
        <Text>{t("AccountDeleteRequestSubmittedDesc")}</Text>
        <Text $preset="pSmall">{t("AccountDeleteRequestSubmittedNote", support)}</Text>
      </PublicPageFrame>
    );
  }
  // The form stays mounted while sending and after an error. Together with the request kept in
  // state, this means that a visitor can try again without retyping.
  return (
    <PublicPageFrame
      topBar={topBar}
      title={t("AccountDeleteRequestTitle")}
      description={t("AccountDeleteRequestDesc")}
    >
      <div className={styles.text}>
        <strong>{t("AccountDeleteRequestDataDeletedTitle")}</strong>
        <ul>
          <li>{t("AccountDeleteRequestDataItem1")}</li>
          <li>{t("AccountDeleteRequestDataItem2")}</li>
          <li>{t("AccountDeleteRequestDataItem3")}</li>
          <li>{t("AccountDeleteRequestDataItem4")}</li>
          <li>{t("AccountDeleteRequestDataItem5")}</li>
        </ul>
        <strong>{t("AccountDeleteRequestDataRetainedTitle")}</strong>
        <ul>
          <li>{t("AccountDeleteRequestRetainedItem1")}</li>
        </ul>
        <Text $preset="pSmall">{t("AccountDeleteRequestRetentionNote")}</Text>
      </div>
      <AuthForm isLoading={status === "submitting"} onSubmit={submit}>
        <strong>{t("AccountDeleteRequestFormTitle")}</strong>
        <TextField
          label={t("AccountDeleteRequestEmailLabel")}
          placeholder={t("AccountDeleteRequestEmailPlaceholder")}
          type="email"
          inputMode="email"
          autoComplete="email"
          value={request.email}
          onChange={(email) => setRequest({ ...request, email })}
        />
        <TextField
          label={t("AccountDeleteRequestReasonLabel")}
          placeholder={t("AccountDeleteRequestReasonPlaceholder")}
          value={request.reason}
          onChange={(reason) => setRequest({ ...request, reason })}
        />
        <SolidButton type="submit" $color="danger" isDisabled={!isValid} $isLoading={status === "submitting"}>
          {t("AccountDeleteRequestSubmitButton")}
        </SolidButton>
        {status === "error" && <FormAlert>{t("AccountDeleteRequestErrorMessage", support)}</FormAlert>}
      </AuthForm>
    </PublicPageFrame>
  );
}

/** Answers whether the request has arrived. */
async function send(request: AccountDeleteRequest): Promise<boolean> {
  // `fetch` rejects if no response arrives, but resolves for an error status. Both have to be
  // covered: a status of 500 gives false through `ok`, a broken connection through the catch.
  try {
    // The header is needed because `fetch` labels a string body as plain text by default.
    const { ok } = await fetch(SETTINGS.accountDeleteRequest, {
      method: "POST",
      headers: { "Content-Type": "application/json" },
      body: JSON.stringify(request),
    });
    // True for the statuses 200 to 299. The body of the response is not read.
    return ok;
  } catch {
    return false;
  }
}
