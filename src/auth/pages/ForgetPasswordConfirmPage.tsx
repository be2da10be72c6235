/*
 * Finishes a password reset with the emailed code and a new password. The values live in the auth
 * store, and this page adds only two pieces of state: whether the email was known at the start,
 * and how many codes have been counted. The first decides whether an email field is shown, the
 * second empties the way for a new code after a resend.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { translateFieldError } from "../../core/values/translateFieldError.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { PinInput } from "../../design-system/pin/PinInput.tsx";
import { AuthForm } from "../widgets/AuthForm.tsx";
import { AuthFormErrorBanner } from "../widgets/AuthFormErrorBanner.tsx";
import { AuthPageFrame } from "../widgets/AuthPageFrame.tsx";
import { EmailField } from "../widgets/EmailField.tsx";
import { NewPasswordFields } from "../widgets/NewPasswordFields.tsx";
import { ResendCodeButton } from "../widgets/ResendCodeButton.tsx";

export function ForgetPasswordConfirmPage() {
  const { t } = useTranslation();
  const { resetPasswordConfirmForm: form, ...actions } = useAuthStore((state) => state);
  // A code can be used on another device than the one that asked for it.
  const [isEmailKnown] = useState(Boolean(form?.fields.email));
  // Serves as the key of the pin input, which takes its value only as a default and so would not
  // follow a later change. After a resend the number goes from 1 to 2, React mounts a new input,
  // and the digits typed for the old code are not carried over by it. The new one starts with
  // whatever code the form holds then.
  const [codeNumber, setCodeNumber] = useState(1);
  // The email field depends on the answer from the first render and not on the form as it is now.
  // Otherwise the field would vanish after its first letter, because the form would then have an
  // email. The resend button does follow the current form, as a new code needs an address to go
  // to.
  return (
    <AuthPageFrame
      title={t("ResetYourPassword")}
      description={
        isEmailKnown
          ? t("ResetCodeSentToEmaill", { email: form?.fields.email })
          : t("ForgetPasswordConfirmDesc")
      }
      back={{ label: t("BackToLogin"), onPress: actions.onBackToLoginClicked }}
    >
      <AuthForm isLoading={form?.loading} onSubmit={actions.onResetPasswordConfirmClicked}>
        {!isEmailKnown && <EmailField form={form} onUpdated={actions.onResetPasswordConfirmFormUpdated} />}
        <PinInput
          key={codeNumber}
          length={6}
          label={t("VerificationCode")}
          defaultValue={form?.fields.code}
          errorMessage={translateFieldError("VerificationCode", form?.fieldErrors.code)}
          onChange={(code) => actions.onResetPasswordConfirmFormUpdated("code", code)}
        />
        <NewPasswordFields
          form={form}
          onUpdated={actions.onResetPasswordConfirmFormUpdated}
          i18nLabel="NewPassword"
        />
        <SolidButton type="submit" $color="brand" $isLoading={form?.loading}>
          {t("ResetPassword")}
        </SolidButton>
      </AuthForm>
      <AuthFormErrorBanner formError={form?.formError} />
      <ResendCodeButton
        isDisabled={form?.loading || !form?.fields.email}
        onResend={actions.onResendResetCode}
        onSent={() => setCodeNumber(codeNumber + 1)}
      />
    </AuthPageFrame>
  );
}
