import { useTranslation } from "react-i18next";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { AUTH_FORM_ERROR } from "../../core/auth/forms/AUTH_FORM_ERROR.ts";
import { Link } from "../../design-system/links/Link.tsx";

/** The text marks the word that leads to the sign-in: "Please <1>login</1> instead." */
export function AccountExistsText() {
  const { t } = useTranslation();
  const [before, word, after] = t(AUTH_FORM_ERROR.UsernameExists).split(/<1>(.*)<\/1>/);
  return (
    <>
      {before}
      <Link inline href={ROUTES.AUTH_SIGN_IN}>
        {word}
      </Link>
      {after}
    </>
  );
}
