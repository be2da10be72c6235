/*
 * Takes a new customer's details and hands them to the auth store, which holds the values, the
 * errors and the loading flag. All the fields share one updater that is given a field name and a
 * value. The phone number and the invitation code report a bare value, so they are wrapped here to
 * add their names. Submitting calls the store without passing any values from the page.
 */
import { useTranslation } from "react-i18next";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { translateFieldError } from "../../core/values/translateFieldError.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { useFunnelTracking } from "../records/useFunnelTracking.ts";
import { AuthFooter } from "../widgets/AuthFooter.tsx";
import { AuthForm } from "../widgets/AuthForm.tsx";
import { AuthFormErrorBanner } from "../widgets/AuthFormErrorBanner.tsx";
import { AuthPageFrame } from "../widgets/AuthPageFrame.tsx";
import { EmailField } from "../widgets/EmailField.tsx";
import { InvitationCodeField } from "../widgets/InvitationCodeField.tsx";
import { LatePhoneNumberInput } from "../widgets/LatePhoneNumberInput.tsx";
import { LoginTermsNotice } from "../widgets/LoginTermsNotice.tsx";
import { NameFields } from "../widgets/NameFields.tsx";
import { NewPasswordFields } from "../widgets/NewPasswordFields.tsx";

export function SignUpPage() {
  const { t } = useTranslation();
  // Reports the visit under this event name; the brochure page does the same under its own name,
  // so renaming one changes what is counted.
  useFunnelTracking("signup_page_visit");
  // The form may be absent, hence the optional access throughout. The invitation code falls back
  // to an empty string, which keeps its input controlled from the first render. The phone number
  // instead passes undefined on, and gets an empty string only when its input reports no complete
  // number, so "" in the store stands for no number.
  const {
    signUpForm: form,
    onSignUpFormValuesUpdated: update,
    onSignUpClicked,
  } = useAuthStore((state) => state);
  return (
    <AuthPageFrame title={t("SignUp")} description={t("SignUpDesc")} tab="sign-up" isWide>
      <AuthForm isLoading={form?.loading} onSubmit={onSignUpClicked}>
        <NameFields form={form} onUpdated={update} />
        <EmailField form={form} onUpdated={update} />
        <LatePhoneNumberInput
          autoComplete="tel"
          value={form?.fields.phoneNumber}
          errorMessage={translateFieldError("PhoneNumber", form?.fieldErrors.phoneNumber)}
          // Half a number is none, and must not leave the one from before to be sent.
          onChange={(phoneNumber) => update("phoneNumber", phoneNumber ?? "")}
        />
        <NewPasswordFields form={form} onUpdated={update} />
        <SolidButton type="submit" $color="brand" $isLoading={form?.loading}>
          {t("SignUp")}
        </SolidButton>
        <AuthFormErrorBanner formError={form?.formError} />
        <InvitationCodeField
          value={form?.fields.invitationCode ?? ""}
          onChange={(code) => update("invitationCode", code)}
        />
      </AuthForm>
      <LoginTermsNotice />
      <AuthFooter />
    </AuthPageFrame>
  );
}
