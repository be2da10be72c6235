/*
 * Shows an error that concerns a whole form, or nothing while there is none.
 */
import { useTranslation } from "react-i18next";
import { AUTH_FORM_ERROR, type AuthErrorKey } from "../../core/auth/forms/AUTH_FORM_ERROR.ts";
import { AccountExistsText } from "./AccountExistsText.tsx";
import { FormAlert } from "./FormAlert.tsx";

export interface AuthFormErrorBannerProps {
  /**
   * Also a key of the texts. Only UsernameExists is drawn by a component of its own, because its
   * text contains a link.
   */
  formError: AuthErrorKey | null | undefined;
}

export function AuthFormErrorBanner({ formError }: AuthFormErrorBannerProps) {
  const { t } = useTranslation();
  if (!formError) return null;
  return (
    <FormAlert>
      {formError === AUTH_FORM_ERROR.UsernameExists ? <AccountExistsText /> : t(formError)}
    </FormAlert>
  );
}
