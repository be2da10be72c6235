import { useTranslation } from "react-i18next";
import { AUTH_FORM_ERROR, type AuthErrorKey } from "../../core/auth/forms/AUTH_FORM_ERROR.ts";
import { Toast } from "../../design-system/toasts/Toast.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { AccountExistsText } from "./AccountExistsText.tsx";

export interface AuthFormErrorBannerProps {
  formError: AuthErrorKey | null | undefined;
}

export function AuthFormErrorBanner({ formError }: AuthFormErrorBannerProps) {
  const { t } = useTranslation();
  if (!formError) return null;
  return (
    <div role="alert">
      <Toast toastId="" variant="banner" hideClose color="danger" iconName="error">
        <Text>{formError === AUTH_FORM_ERROR.UsernameExists ? <AccountExistsText /> : t(formError)}</Text>
      </Toast>
    </div>
  );
}
