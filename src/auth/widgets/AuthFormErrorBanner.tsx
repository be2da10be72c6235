import { useTranslation } from "react-i18next";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { AUTH_FORM_ERROR, type AuthErrorKey } from "../../core/auth/forms/AUTH_FORM_ERROR.ts";
import { Link } from "../../design-system/links/Link.tsx";
import { Toast } from "../../design-system/toasts/Toast.tsx";
import { Text } from "../../design-system/typography/Text.tsx";

export interface AuthFormErrorBannerProps {
  formError: AuthErrorKey | null | undefined;
}

export function AuthFormErrorBanner({ formError }: AuthFormErrorBannerProps) {
  const { t } = useTranslation();
  if (!formError) return null;
  return (
    <div role="alert">
      <Toast toastId="" variant="banner" hideClose color="danger" iconName="error">
        {formError === AUTH_FORM_ERROR.UsernameExists ? withSignInLink(t(formError)) : t(formError)}
      </Toast>
    </div>
  );
}

/** The text marks the word that leads to the sign-in: "Please <1>login</1> instead." */
function withSignInLink(text: string) {
  const [before, word, after] = text.split(/<1>(.*)<\/1>/);
  return (
    <Text>
      {before}
      <Link inline href={ROUTES.AUTH_SIGN_IN}>
        {word}
      </Link>
      {after}
    </Text>
  );
}
