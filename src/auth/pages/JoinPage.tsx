/*
 * Lets an invited person join a business. Someone signed in gets the short way, and anybody else
 * gets a sign-up form built around the invitation. That form reads the same signUpForm from the
 * auth store as the ordinary sign-up page, but updates and submits it through the join actions.
 * The invitation is handed over on submit, since the form alone does not say which one is being
 * accepted.
 */
import { useTranslation } from "react-i18next";
import { useAuth, useAuthStore } from "../../core/auth/AuthContext.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { useInvitationData } from "../records/useInvitationData.ts";
import { AuthForm } from "../widgets/AuthForm.tsx";
import { AuthFormErrorBanner } from "../widgets/AuthFormErrorBanner.tsx";
import { AuthPageFrame } from "../widgets/AuthPageFrame.tsx";
import { EmailField } from "../widgets/EmailField.tsx";
import { JoinAtOnce } from "../widgets/JoinAtOnce.tsx";
import { LoginTermsNotice } from "../widgets/LoginTermsNotice.tsx";
import { NameFields } from "../widgets/NameFields.tsx";
import { NewPasswordFields } from "../widgets/NewPasswordFields.tsx";
import { UnreadableInvitation } from "../widgets/UnreadableInvitation.tsx";

/** Whoever is signed in has an account already, and needs no form. */
export const JoinPage = () => (useAuth().isAuthenticated ? <JoinAtOnce /> : <InvitedSignUp />);

/**
 * A component of its own, so that the invitation and the form are read only when nobody is signed
 * in.
 */
function InvitedSignUp() {
  const { t } = useTranslation();
  const invitation = useInvitationData();
  const { signUpForm: form, onJoinFormValuesUpdated: update, ...actions } = useAuthStore((state) => state);
  // Stands after the hooks, which React needs to run in the same order on every render, and before
  // the fields of the invitation are taken apart, which would throw on undefined.
  if (invitation === undefined) return <UnreadableInvitation />;
  // The greeting takes the first of these that is not empty: with firstName "" and lastName "Tan"
  // it greets Tan, and with neither it falls back to the email. The email is shown in a disabled
  // field, as it comes with the invitation.
  const { firstName, lastName, email, businessName } = invitation;
  return (
    <AuthPageFrame
      title={t("HiUserr", { user: firstName || lastName || email })}
      description={t("YouHaveBeenInvitedd", { business: businessName })}
      back={{ label: t("BackToLogin"), onPress: actions.onBackToLoginClicked }}
      isWide
    >
      <Text>{t("CompleteJoinForm")}</Text>
      <AuthForm isLoading={form?.loading} onSubmit={() => actions.onJoinClicked(invitation)}>
        <NameFields form={form} onUpdated={update} />
        <EmailField isDisabled form={form} onUpdated={update} />
        <NewPasswordFields form={form} onUpdated={update} />
        <SolidButton type="submit" $color="brand" $isLoading={form?.loading}>
          {t("SignUp")}
        </SolidButton>
        <AuthFormErrorBanner formError={form?.formError} />
      </AuthForm>
      <LoginTermsNotice />
    </AuthPageFrame>
  );
}
