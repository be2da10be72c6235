import { useTranslation } from "react-i18next";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { Link } from "../../../design-system/links/Link.tsx";
import styles from "./brochure.module.css";

/** To see the dashboard at work, and to ask a person about it. */
export function BrochureLinks() {
  const { t } = useTranslation();
  return (
    <div className={styles.links}>
      <Link variant="card" external href={SETTINGS.demoVideo} icon="▶">
        {t("BrochureWatchDemo")}
      </Link>
      <Link variant="card" external href={SETTINGS.salesChat} icon="💬">
        {t("BrochureContactUs")}
      </Link>
    </div>
  );
}
