import { type ComponentType, useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate, useParams } from "react-router";
import { fillBranch } from "../../core/addresses/branchSettingsLinks.ts";
import { ROUTE_METADATA } from "../../core/addresses/ROUTE_METADATA.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { RecordNotFound } from "../../shell/record/RecordNotFound.tsx";
import { useSettingsBreadcrumbs } from "./useSettingsBreadcrumbs.ts";

export interface SettingsBodyProps {
  /** One of the business's branches, where the route names one; else empty. */
  branchId: string;
}

/**
 * Makes the routed page of `Body`, which is mounted, and so reads, only for those who may view `href`.
 * Under a route with a branch it begins anew for each branch, and follows when the shell changes to another.
 */
export function settingsPage(href: ROUTES, Body: ComponentType<SettingsBodyProps>): ComponentType {
  const isOfBranch = href.includes(":branchId");

  return function SettingsPage() {
    const { t } = useTranslation();
    const { canView } = useCanUserAccessThisPage({ href });
    const { business, branches } = useAppContext();
    const { branchId = "" } = useParams();
    const { pageTitle, labelKey } = ROUTE_METADATA[href];
    const title = t(pageTitle || labelKey);
    const items = useSettingsBreadcrumbs(href, title);
    useFollowShellBranch(href, branchId);

    const isKnown = !isOfBranch || branches?.some((branch) => branch.branchId === branchId);
    if (canView && isKnown) return <Body key={`${business?.businessId} ${branchId}`} branchId={branchId} />;
    return (
      <PageLayout
        href={href}
        headerSlot={<PageHeader variant="form" title={title} breadcrumbs={{ items }} />}
      >
        <RecordNotFound name={t("Branch")} listHref={ROUTES.SETTINGS_BRANCH} />
      </PageLayout>
    );
  };
}

function useFollowShellBranch(href: ROUTES, branchId: string) {
  const navigate = useNavigate();
  const current = useAppStore((state) => state.currBranch?.branchId);
  const seen = useRef(current);
  useEffect(() => {
    const before = seen.current;
    seen.current = current;
    if (!branchId || !before || !current || current === before || current === branchId) return;
    void navigate(fillBranch(href, current), { replace: true });
  }, [current, branchId, href, navigate]);
}
