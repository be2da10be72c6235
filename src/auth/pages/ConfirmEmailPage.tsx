/*
 * Asks for the code that confirms the email address of a new account. The page only connects the
 * auth store to the shared pin form: typing writes the pin to the store, and submitting and
 * resending are actions of the store.
 */
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { PinVerification } from "../widgets/PinVerification.tsx";

export function ConfirmEmailPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // A tab that began here has nothing to go back to.
  const isFirst = useLocation().key === "default";
  const { signupConfirmEmailForm, ...actions } = useAuthStore((state) => state);
  return (
    <PinVerification
      title={t("ConfirmYourEmail")}
      description={t("EnterVerificationCodeSent")}
      back={{
        label: t("Back"),
        // React Router gives the first location the key `default`. From there the page leaves
        // through the store's way to the login, since a step back in history could lead out of the
        // app or nowhere.
        onPress: () => (isFirst ? actions.onBackToLoginClicked() : void navigate(-1)),
      }}
      form={signupConfirmEmailForm}
      onPinChange={(pin) => actions.onSignupConfirmEmailFormValuesUpdated("pin", pin)}
      buttonText={t("ConfirmEmail")}
      onSubmit={actions.onSignupConfirmEmailSubmitted}
      onResend={actions.onResendSignupCode}
    />
  );
}
