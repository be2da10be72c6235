import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../core/permissions/useAccess.ts";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";

export interface ForTeamViewersProps {
  children: ReactNode;
}

/** Mounts a page, and so reads the members, only for those who may see the team. */
export function ForTeamViewers({ children }: ForTeamViewersProps) {
  const { t } = useTranslation();
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.TEAM });
  return canView ? (
    children
  ) : (
    <PageLayout href={ROUTES.TEAM} headerSlot={<PageHeader iconName="team" title={t("Team")} />} />
  );
}
