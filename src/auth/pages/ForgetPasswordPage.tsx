/*
 * Asks for the email address whose password is to be reset, while the form itself lives in the
 * auth store. If an address was already tried at sign-in, the page carries it over when it opens.
 * Typing goes through the same setter as that first copy, and submitting calls the store's reset
 * action without passing it anything from here.
 */
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { AuthForm } from "../widgets/AuthForm.tsx";
import { AuthFormErrorBanner } from "../widgets/AuthFormErrorBanner.tsx";
import { AuthPageFrame } from "../widgets/AuthPageFrame.tsx";
import { EmailField } from "../widgets/EmailField.tsx";

export function ForgetPasswordPage() {
  const { t } = useTranslation();
  const { resetPasswordForm: form, loginForm, ...actions } = useAuthStore((state) => state);
  const { onResetPasswordFormEmailUpdated: setEmail } = actions;
  // Turns false as soon as a reset form exists, so the effect below cannot write the login email
  // over what was typed since. With no login form, or an empty email in it, the value is falsy too
  // and nothing is copied.
  const triedEmail = form === null && loginForm?.fields.email;
  useEffect(() => {
    if (triedEmail) setEmail(triedEmail);
  }, [triedEmail, setEmail]);
  return (
    <AuthPageFrame
      title={t("ForgetPassword")}
      description={t("ForgetPasswordDesc")}
      back={{ label: t("BackToLogin"), onPress: actions.onBackToLoginClicked }}
    >
      <AuthForm isLoading={form?.loading} onSubmit={actions.onResetPasswordClicked}>
        <EmailField form={form} onUpdated={(_, email) => setEmail(email)} />
        <SolidButton type="submit" $color="brand" $isLoading={form?.loading}>
          {t("ResetPassword")}
        </SolidButton>
      </AuthForm>
      <AuthFormErrorBanner formError={form?.formError} />
    </AuthPageFrame>
  );
}
