import { useTranslation } from "react-i18next";
import { EXTERNAL_LINKS } from "../../core/addresses/EXTERNAL_LINKS.ts";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./LoginTermsNotice.module.css";

export function LoginTermsNotice() {
  const { t } = useTranslation();
  return (
    <Text $preset="subtitle" className={styles.terms}>
      {t("LoginTerms1")} <a href={EXTERNAL_LINKS.TERMS_AND_CONDITIONS}>{t("TermsConditions")}</a> {t("and")}{" "}
      <a href={EXTERNAL_LINKS.PRIVACY_POLICY}>{t("PrivacyPolicy")}</a>.
    </Text>
  );
}
