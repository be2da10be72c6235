/*
 * Signs people in with email and password. Both fields write to the auth store's login form by
 * name, and submitting calls the store, whose loading flag and errors come back through the same
 * form object. The page keeps no state of its own, so what was typed can be picked up elsewhere,
 * as the forgotten password page does with the email. Whoever was sent here because a session
 * ended is told so above the form.
 */
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import type { SignInOrigin } from "../../core/auth/SignInOrigin.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { UnderlineLink } from "../../design-system/links/UnderlineLink.tsx";
import { Toast } from "../../design-system/toasts/Toast.tsx";
import { AuthField } from "../widgets/AuthField.tsx";
import { AuthFooter } from "../widgets/AuthFooter.tsx";
import { AuthForm } from "../widgets/AuthForm.tsx";
import { AuthFormErrorBanner } from "../widgets/AuthFormErrorBanner.tsx";
import { AuthPageFrame } from "../widgets/AuthPageFrame.tsx";
import { EmailField } from "../widgets/EmailField.tsx";
import { LoginTermsNotice } from "../widgets/LoginTermsNotice.tsx";

export function SignInPage() {
  const { t } = useTranslation();
  // Both fields report a field name together with its new value, so one updater serves them and
  // needs no wrapper.
  const { loginForm, onLoginFormValuesUpdated, onLoginClicked } = useAuthStore((state) => state);
  // The router's state is null when the page is opened straight from an address, and its shape is
  // not checked at run time. Hence the Partial and the optional access: without endedFor the
  // banner is simply left out. The state belongs to the history entry, not to the address, so a
  // copied link does not carry the notice along.
  const origin: Partial<SignInOrigin> | null = useLocation().state;
  return (
    <AuthPageFrame title={t("WelcomeBack")} description={t("WelcomeBackDesc")} tab="sign-in">
      {origin?.endedFor && (
        <Toast toastId="session-ended" variant="banner" color="warning" iconName="info" hideClose>
          {t("SignedOutSignInAgain")}
        </Toast>
      )}
      <AuthForm isLoading={loginForm?.loading} onSubmit={onLoginClicked}>
        <EmailField form={loginForm} onUpdated={onLoginFormValuesUpdated} />
        <AuthField
          form={loginForm}
          name="password"
          onUpdated={onLoginFormValuesUpdated}
          i18nLabel="Password"
          i18nPlaceholder="PasswordPlaceholder"
          type="password"
          autoComplete="current-password"
        />
        <UnderlineLink href={ROUTES.AUTH_FORGET_PASSWORD}>{t("ForgetPassword")}</UnderlineLink>
        <SolidButton type="submit" $color="brand" $isLoading={loginForm?.loading}>
          {t("Login")}
        </SolidButton>
      </AuthForm>
      <AuthFormErrorBanner formError={loginForm?.formError} />
      <LoginTermsNotice />
      <AuthFooter />
    </AuthPageFrame>
  );
}
