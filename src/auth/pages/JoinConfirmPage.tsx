/*
 * Confirms a new account's email address with a code, by wiring the shared PIN screen to the join
 * confirmation form in the auth store. Typing updates its pin field, and submitting, resending and
 * going back are all store actions.
 */
import { useTranslation } from "react-i18next";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { PinVerification } from "../widgets/PinVerification.tsx";

export function JoinConfirmPage() {
  const { t } = useTranslation();
  const { joinConfirmForm, ...actions } = useAuthStore((state) => state);
  return (
    <PinVerification
      title={t("VerifyEmail")}
      description={t("CheckEmailDesc")}
      back={{ label: t("Back"), onPress: actions.onBackToLoginClicked }}
      form={joinConfirmForm}
      onPinChange={(pin) => actions.onJoinConfirmFormValuesUpdated("pin", pin)}
      buttonText={t("Verify")}
      onSubmit={actions.onJoinConfirmed}
      onResend={actions.onResendSignupCode}
    />
  );
}
