import { useTranslation } from "react-i18next";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { UnbuiltPage } from "../../shell/pages/UnbuiltPage.tsx";
import { SignUpOrJoin } from "../widgets/SignUpOrJoin.tsx";
import styles from "./HomePage.module.css";

/** Has nothing to show to a business yet, and the way into one for everybody else. */
export function HomePage() {
  const { t } = useTranslation();
  const { business } = useAppContext();
  if (business) return <UnbuiltPage href={ROUTES.DASHBOARD} />;
  return (
    <PageLayout href={ROUTES.DASHBOARD} headerSlot={<PageHeader title={t("Home")} iconName="home" />}>
      <div className={styles.card}>
        <SignUpOrJoin />
      </div>
    </PageLayout>
  );
}
