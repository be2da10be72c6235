/*
 * Lets a user choose a new password when the sign-in demanded one. The page depends on the login
 * form that the sign-in left in the auth store, and without its password it redirects to the
 * sign-in page. Field values, errors and the loading state come from a separate form in the same
 * store, whose actions handle typing and submitting.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Navigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { AuthForm } from "../widgets/AuthForm.tsx";
import { AuthFormErrorBanner } from "../widgets/AuthFormErrorBanner.tsx";
import { AuthPageFrame } from "../widgets/AuthPageFrame.tsx";
import { NewPasswordFields } from "../widgets/NewPasswordFields.tsx";

/** Replaces a password that somebody else has set. */
export function ConfirmPasswordResetPage() {
  const { t } = useTranslation();
  const { signInConfirmPasswordResetForm: form, loginForm, ...actions } = useAuthStore((state) => state);
  // The demand for a new password came with the sign-in, and a reload forgets both.
  const [isDemanded] = useState(Boolean(loginForm?.fields.password));
  // The answer was fixed at the first render, so the page stays even if the store clears the login
  // form while the new password is being saved. `replace` keeps this address out of the history,
  // as going back to it would only redirect again.
  if (!isDemanded) return <Navigate to={ROUTES.AUTH_SIGN_IN} replace />;
  return (
    <AuthPageFrame
      title={t("ResetYourPassword")}
      description={t("ReplaceTheTemporaryPassword")}
      back={{ label: t("BackToLogin"), onPress: actions.onBackToLoginClicked }}
    >
      <AuthForm isLoading={form?.loading} onSubmit={actions.onSignInPasswordResetClicked}>
        <NewPasswordFields form={form} onUpdated={actions.onSignInConfirmPasswordResetFormUpdated} />
        <SolidButton type="submit" $color="brand" $isLoading={form?.loading}>
          {t("ResetPassword")}
        </SolidButton>
      </AuthForm>
      <AuthFormErrorBanner formError={form?.formError} />
    </AuthPageFrame>
  );
}
