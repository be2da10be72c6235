/*
 * Collects the few details needed to try the product, in a form that both brochure layouts show
 * once it is opened. The values sit in the auth store's brochure form, apart from those of the
 * ordinary sign-up page, and one updater takes each field's name and value. Because nothing is
 * kept here, closing the form or changing the layout can unmount it, and the next one shows the
 * same values.
 */
import { useTranslation } from "react-i18next";
import { useAuthStore } from "../../../core/auth/AuthContext.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { AuthField } from "../../widgets/AuthField.tsx";
import { AuthForm } from "../../widgets/AuthForm.tsx";
import { LoginTermsNotice } from "../../widgets/LoginTermsNotice.tsx";

export function BrochureSignupForm() {
  const { t } = useTranslation();
  // The loading flag is a separate value in the store here, where the other auth pages read it
  // from the form object. It drives both the form and its button.
  const {
    brochureForm: form,
    brochureLoading: isLoading,
    onBrochureFormValuesUpdated: onUpdated,
    onBrochureProceed,
  } = useAuthStore((state) => state);
  // The first field takes the focus whenever the form mounts, so people can type straight after
  // opening it. The same happens when a change of layout mounts it anew.
  return (
    <AuthForm isLoading={isLoading} onSubmit={onBrochureProceed}>
      <AuthField
        autoFocus
        form={form}
        name="email"
        onUpdated={onUpdated}
        i18nLabel="EmailAddress"
        i18nPlaceholder="BrochureEmailPlaceholder"
        type="email"
        inputMode="email"
        autoComplete="email"
      />
      <AuthField
        form={form}
        name="phoneNumber"
        onUpdated={onUpdated}
        i18nLabel="BrochurePhoneNumber"
        i18nPlaceholder="BrochurePhonePlaceholder"
        type="tel"
        inputMode="tel"
        autoComplete="tel"
      />
      <AuthField
        form={form}
        name="businessName"
        onUpdated={onUpdated}
        i18nLabel="BrochureBusinessName"
        i18nPlaceholder="BrochureBusinessNamePlaceholder"
        autoComplete="organization"
      />
      <AuthField
        form={form}
        name="password"
        onUpdated={onUpdated}
        i18nLabel="Password"
        i18nPlaceholder="PasswordPlaceholder"
        type="password"
        autoComplete="new-password"
        description={t("PasswordRequirementsHint")}
      />
      <SolidButton type="submit" $color="brand" $isLoading={isLoading}>
        {t("Proceed")}
      </SolidButton>
      <LoginTermsNotice />
    </AuthForm>
  );
}
