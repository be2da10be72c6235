/*
 * Fills the content of a `PageLayout` whose route the member may not see, with an explanation and
 * two ways out. The layout keeps its header above, so this draws a section and no heading of its
 * own.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useReferrer } from "../../core/addresses/referrer.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./NoAccessPage.module.css";

/** In place of a page that the member's rights do not open. */
export function NoAccessPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Back follows the recorded referrer and not the browser's history. Where none was recorded it
  // falls to the dashboard, and both buttons then lead to the same place.
  const referrer = useReferrer();
  return (
    <section className={styles.card}>
      <img src="/illustrations/no-access.svg" alt="" width={200} height={150} />
      <Text $preset="pLarge" className={styles.explanation}>
        {t("NoAccessToPage")}
      </Text>
      <div className={styles.actions}>
        <Button $expand onPress={() => void navigate(referrer?.href ?? ROUTES.DASHBOARD)}>
          {t("Back")}
        </Button>
        <SolidButton $expand $color="brand" onPress={() => void navigate(ROUTES.DASHBOARD)}>
          {t("GoToPagee", { page: t("Home") })}
        </SolidButton>
      </div>
    </section>
  );
}
