/*
 * Builds one sentence out of separately translated pieces, with links to the terms and the privacy
 * policy inside it.
 */
import { useTranslation } from "react-i18next";
import { EXTERNAL_LINKS } from "../../core/addresses/EXTERNAL_LINKS.ts";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./LoginTermsNotice.module.css";

/** What is read here opens beside a form that may be half filled. */
const BESIDE = { target: "_blank", rel: "noopener noreferrer" };

export function LoginTermsNotice() {
  const { t } = useTranslation();
  // JSX drops the white space around line breaks, so the explicit spaces keep the words and links
  // from running together.
  return (
    <Text $preset="subtitle" className={styles.terms}>
      {t("LoginTerms1")}{" "}
      <a {...BESIDE} href={EXTERNAL_LINKS.TERMS_AND_CONDITIONS}>
        {t("TermsConditions")}
      </a>{" "}
      {t("and")}{" "}
      <a {...BESIDE} href={EXTERNAL_LINKS.PRIVACY_POLICY}>
        {t("PrivacyPolicy")}
      </a>
      .
    </Text>
  );
}
