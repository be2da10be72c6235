/*
 * Shows the e-mail and a masked password, and swaps the whole card for a form while either is
 * being changed. The password form is opened by a flag kept in the card; the e-mail change goes by
 * the step of its own hook, from entering the address to entering the code. Each view is drawn in
 * the same frame, which places the buttons by screen size. The fields of the password form take
 * their values from the form around them, whereas those of the e-mail form are passed down as
 * props.
 */
import { type ReactNode, useState } from "react";
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { LinkButton } from "../../../design-system/buttons/LinkButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { CardFormButtons } from "../../../design-system/forms/CardFormButtons.tsx";
import { SubmitForm } from "../../../design-system/forms/SubmitForm.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./account.module.css";
import { type EmailChange, useEmailChange } from "./useEmailChange.ts";
import { type PasswordChange, usePasswordChangeForm } from "./usePasswordChangeForm.ts";

/**
 * A fixed text that stands for the password, so its length tells nothing about the real one.
 */
const MASK = "********";

/** How the person signs in: shown, or while the e-mail or the password is being changed. */
export function CredentialsCard() {
  const { t } = useTranslation();
  const [isChangingPassword, setChangingPassword] = useState(false);
  // Called before the returns below, because React needs the same hooks on each render. As it
  // belongs to this card and not to the form, its state also outlives a switch between the views.
  const emailChange = useEmailChange();
  // Asked first, so the password form stays in front even if an e-mail change is under way.
  // Closing it brings back whichever view the e-mail step calls for.
  if (isChangingPassword) return <PasswordChangeCard onClose={() => setChangingPassword(false)} />;
  // Any step but "idle" opens the form. The step can come from the hook without a press here, as
  // when a change is still pending.
  if (emailChange.step !== "idle") return <EmailChangeCard {...emailChange} />;
  return (
    <Frame
      actions={
        <>
          <Button onPress={emailChange.startEmailChange}>{t("ChangeEmail")}</Button>
          <Button onPress={() => setChangingPassword(true)}>{t("UpdatePassword")}</Button>
        </>
      }
    >
      <Stack>
        <CurrentEmail />
        <LabelledValue label={t("Password")}>{MASK}</LabelledValue>
      </Stack>
    </Frame>
  );
}

/** A phone has no room for the buttons beside the title. */
function Frame({ actions, children }: { actions: ReactNode; children: ReactNode }) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // One set of buttons for two places: the header on a wide screen, the footer on a small one. The
  // other place gets false, which React draws as nothing.
  const buttons = <div className={styles.buttons}>{actions}</div>;
  return (
    <section aria-label={t("Credentials")}>
      <Card
        header={t("Credentials")}
        headerAction={!isSmallScreen && buttons}
        footer={isSmallScreen && buttons}
      >
        {children}
      </Card>
    </section>
  );
}

/**
 * Shared by the overview and the password form. It reads the signed-in user from the session, so
 * it follows a changed address without being told; "-" stands for a missing one.
 */
function CurrentEmail() {
  const { t } = useTranslation();
  return <LabelledValue label={t("Email")}>{useAppContext().currUser?.userEmail ?? "-"}</LabelledValue>;
}

/**
 * Serves both steps with one pair of buttons: the same handleSubmit sends the code in the first
 * step and saves in the second. Every step other than "enter-email" is drawn as the code step, as
 * "idle" has been dealt with by the card.
 */
function EmailChangeCard(change: EmailChange) {
  const { t } = useTranslation();
  const isEntering = change.step === "enter-email";
  // Looks only at the field that is on the screen. Spaces don't count, so "  " leaves the button
  // disabled.
  const isBlank = (isEntering ? change.newEmail : change.verificationCode).trim() === "";
  // Submitting the form from the keyboard doesn't pass through the button, so its disabled state
  // can't stop it. The form therefore tests for blank input again before it calls handleSubmit.
  // While a submission runs, Cancel is disabled and the main button shows as loading.
  return (
    <Frame
      actions={
        <>
          <Button isDisabled={change.isSubmitting} onPress={change.handleCancel}>
            {t("Cancel")}
          </Button>
          <SolidButton
            $color="brand"
            isDisabled={isBlank}
            $isLoading={change.isSubmitting}
            onPress={change.handleSubmit}
          >
            {t(isEntering ? "SendVerificationCode" : "Save")}
          </SolidButton>
        </>
      }
    >
      <SubmitForm onSubmit={() => isBlank || change.handleSubmit()}>
        {isEntering ? (
          <TextField
            fullWidth
            autoFocus
            type="email"
            autoComplete="email"
            label={t("NewEmail")}
            value={change.newEmail}
            onChange={change.setNewEmail}
            errorMessage={change.error}
          />
        ) : (
          <CodeStep {...change} />
        )}
        <LabelledValue label={t("Password")}>{MASK}</LabelledValue>
      </SubmitForm>
    </Frame>
  );
}

/**
 * The new address can no longer be edited in this step; it is shown as text, and the link for a
 * different e-mail leads back. The time of expiry is drawn only when it is known, and is compared
 * with undefined so that a timestamp of 0 would still count.
 */
function CodeStep({ newEmail, expiresAt, ...change }: EmailChange) {
  const { t } = useTranslation();
  // Formats through the time zone hook, so the expiry is not tied to the zone of the browser.
  const { formatTime } = useTimeZone();
  return (
    <>
      <LabelledValue label={t("NewEmail")}>{newEmail}</LabelledValue>
      <Stack $size="S_100">
        <TextField
          fullWidth
          inputMode="numeric"
          autoComplete="one-time-code"
          label={t("VerificationCode")}
          description={t("VerificationCodeSentToEmail", { email: newEmail })}
          value={change.verificationCode}
          onChange={change.setVerificationCode}
          errorMessage={change.error}
        />
        {expiresAt !== undefined && (
          <Text $preset="pSmall" $colorTheme="subtle">
            {t("VerificationCodeExpiresAt", {
              time: formatTime({ timestamp: expiresAt, format: DATE_FORMAT.MINIMAL_TIME }),
            })}
          </Text>
        )}
        <div className={styles.links}>
          <LinkButton $removePaddings onPress={change.handleResendCode}>
            {t("ResendVerificationCode")}
          </LinkButton>
          <LinkButton
            $removePaddings
            isDisabled={change.isSubmitting}
            onPress={change.handleChangeEmailAddress}
          >
            {t("UseDifferentEmail")}
          </LinkButton>
        </div>
      </Stack>
    </>
  );
}

/**
 * Mounted only while the password is being changed. Closing removes it together with its form, so
 * typed passwords don't come back when it is opened again.
 */
function PasswordChangeCard({ onClose }: { onClose(): void }) {
  // The same onClose goes to the form and to the buttons, so the card can be left from either.
  const form = usePasswordChangeForm(onClose);
  // FormProvider has to enclose the fields, which are given just a name and find the form through
  // it. A failure of the whole submission is shown above them, while the message for a single
  // field stays with that field.
  return (
    <Frame actions={<CardFormButtons form={form} onClose={onClose} />}>
      <FormProvider {...form.formMethods}>
        <SubmitForm onSubmit={form.onSubmit}>
          <FailureBanner failure={form.failure} />
          <CurrentEmail />
          <PasswordField name="currPassword" i18nLabel="CurrentPassword" />
          <PasswordField name="newPassword" i18nLabel="NewPassword" />
          <PasswordField name="confirmNewPassword" i18nLabel="ConfirmNewPassword" />
        </SubmitForm>
      </FormProvider>
    </Frame>
  );
}

function PasswordField({ name, i18nLabel }: { name: keyof PasswordChange; i18nLabel: string }) {
  const { t } = useTranslation();
  // An undefined value becomes "", which keeps the input controlled from the start; React warns
  // when an input changes from uncontrolled to controlled.
  const { value = "", ...field } = useField<PasswordChange>(name, i18nLabel);
  // Tells password managers which field to fill with the stored password and where to offer a new
  // one. The current password also goes without the masked placeholder, which could look as if it
  // were filled in already.
  const isCurrent = name === "currPassword";
  return (
    <TextField
      {...field}
      fullWidth
      type="password"
      label={t(i18nLabel)}
      value={value}
      autoComplete={isCurrent ? "current-password" : "new-password"}
      placeholder={isCurrent ? undefined : MASK}
    />
  );
}
