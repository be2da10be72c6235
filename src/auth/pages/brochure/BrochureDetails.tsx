/*
 * Lists what the product offers, below an introduction; its level 2 heading sits under the level 1
 * title that BrochureProduct gives the page.
 */
import { useTranslation } from "react-i18next";
import { PlainBulletList } from "../../../design-system/display/PlainBulletList.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./brochure.module.css";

export function BrochureDetails() {
  const { t } = useTranslation();
  // Built inside the component because t follows the current language: at module level the list
  // would stay in the language of the first load.
  const features = [
    t("BrochureFeature1"),
    t("BrochureFeature2"),
    t("BrochureFeature3"),
    t("BrochureFeature4"),
    t("BrochureFeature5"),
    t("BrochureFeature6"),
  ];
  return (
    <section className={styles.section}>
      <Text>{t("BrochureDetailsIntro")}</Text>
      <Text $preset="h4" role="heading" aria-level={2}>
        {t("BrochureWhatYouGet")}
      </Text>
      <PlainBulletList items={features} />
    </section>
  );
}
