/*
 * Names the product and sums it up; both layouts include it, and its title is the page's level 1
 * heading.
 */
import { useTranslation } from "react-i18next";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./brochure.module.css";

export function BrochureProduct() {
  const { t } = useTranslation();
  return (
    <header className={styles.section}>
      <Text $preset="h2" role="heading" aria-level={1} className={styles.title}>
        {t("BrochureTitle")}
      </Text>
      <Text>{t("BrochureSubtitle")}</Text>
    </header>
  );
}
