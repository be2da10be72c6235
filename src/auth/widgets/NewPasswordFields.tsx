/*
 * Asks for a new password twice, as the fields `password` and `confirmPassword` of one form;
 * comparing the two is not done here. Both carry `new-password`, which tells browsers not to fill
 * in a stored one.
 */
import { useTranslation } from "react-i18next";
import { AuthField, type AuthFieldProps } from "./AuthField.tsx";

export interface NewPasswordFieldsProps
  extends Pick<AuthFieldProps<"password" | "confirmPassword">, "form" | "onUpdated"> {
  /**
   * Changes the label of the first field only.
   */
  i18nLabel?: "Password" | "NewPassword";
}

export function NewPasswordFields({ i18nLabel = "Password", ...field }: NewPasswordFieldsProps) {
  const { t } = useTranslation();
  return (
    <>
      <AuthField
        {...field}
        name="password"
        i18nLabel={i18nLabel}
        i18nPlaceholder="PasswordPlaceholder"
        type="password"
        autoComplete="new-password"
        description={t("PasswordRequirementsHint")}
      />
      <AuthField
        {...field}
        name="confirmPassword"
        i18nLabel="ConfirmPassword"
        i18nPlaceholder="PasswordPlaceholder"
        type="password"
        autoComplete="new-password"
      />
    </>
  );
}
