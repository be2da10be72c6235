/*
 * Draws a box that says a business is needed and offers one way out, the dashboard. PageArea
 * decides when it shows and makes the page beneath it inert.
 */
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./BusinessRequiredModal.module.css";

export interface BusinessRequiredModalProps {
  onClose?: () => void;
}

/** Lies over a page that is of no use without a business. The menus around it still work. */
export function BusinessRequiredModal({ onClose }: BusinessRequiredModalProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const titleId = useId();
  return (
    <div className={styles.cover}>
      <section aria-labelledby={titleId} className={styles.box}>
        <img src="/illustrations/open-business.svg" alt="" width={160} height={120} />
        <Text $preset="h3" id={titleId} role="heading" aria-level={2}>
          {t("BusinessRequired")}
        </Text>
        <Text className={styles.explanation}>{t("BusinessRequiredDescription")}</Text>
        <SolidButton
          $color="brand"
          onPress={() => {
            // The dashboard is among the paths that useBusinessRequiredModal lets pass without a
            // business, so arriving there takes the cover away. PageArea gives no onClose and
            // relies on this.
            void navigate(ROUTES.DASHBOARD);
            onClose?.();
          }}
        >
          {t("BackToHome")}
        </SolidButton>
      </section>
    </div>
  );
}
