/*
 * Shows a six-digit code entry whose value and errors live in the auth store's login form, the one
 * the password sign-in page uses as well. Each change is written to its pin field, and the button
 * calls the store's own action for codes. A complaint about the code itself appears at the input,
 * while one about the whole attempt appears in the banner.
 */
import { useTranslation } from "react-i18next";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { translateFieldError } from "../../core/values/translateFieldError.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { PinInput } from "../../design-system/pin/PinInput.tsx";
import { AuthFormErrorBanner } from "../widgets/AuthFormErrorBanner.tsx";
import { AuthPageFrame } from "../widgets/AuthPageFrame.tsx";
import { LoginTermsNotice } from "../widgets/LoginTermsNotice.tsx";

/** Takes a code that a manager passes on. Nothing accepts such a code yet, so the page only checks what is typed. */
export function OtpSignInPage() {
  const { t } = useTranslation();
  // There is no AuthForm around the input here, so the login action hangs on the press of the
  // button and not on a form's submit.
  const { loginForm, onLoginFormValuesUpdated, onOTPLoginClicked, onBackToLoginClicked } = useAuthStore(
    (state) => state,
  );
  return (
    <AuthPageFrame
      title={t("EnterOTP")}
      description={t("EnterOTPDesc")}
      back={{ label: t("BackToLogin"), onPress: onBackToLoginClicked }}
    >
      <PinInput
        length={6}
        label={t("Pin")}
        errorMessage={translateFieldError("Pin", loginForm?.fieldErrors.pin)}
        onChange={(pin) => onLoginFormValuesUpdated("pin", pin)}
      />
      <SolidButton $color="brand" onPress={onOTPLoginClicked}>
        {t("Login")}
      </SolidButton>
      <AuthFormErrorBanner formError={loginForm?.formError} />
      <LoginTermsNotice />
    </AuthPageFrame>
  );
}
