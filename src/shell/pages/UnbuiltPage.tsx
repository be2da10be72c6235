import { useContext } from "react";
import { useTranslation } from "react-i18next";
import { ROUTE_METADATA } from "../../core/addresses/ROUTE_METADATA.ts";
import type { ROUTES } from "../../core/addresses/ROUTES.ts";
import { AppContext } from "../../core/session/AppContext.ts";
import { EmptyState } from "../../design-system/display/EmptyState.tsx";
import { PageHeader } from "../header/PageHeader.tsx";
import { PageLayout } from "../header/PageLayout.tsx";
import { UnbuiltPublicPage } from "./UnbuiltPublicPage.tsx";

export interface UnbuiltPageProps {
  /** Without a row in the route metadata the page has no title of its own. */
  href?: ROUTES;
}

/** Stands at every address whose own page is still to come. */
export function UnbuiltPage({ href }: UnbuiltPageProps) {
  const { t } = useTranslation();
  const isSignedIn = useContext(AppContext) !== undefined;
  const { labelKey, iconKey } = href ? ROUTE_METADATA[href] : { labelKey: "PageComingSoon" };
  if (!isSignedIn) return <UnbuiltPublicPage title={t(labelKey)} />;
  return (
    <PageLayout href={href} headerSlot={<PageHeader title={t(labelKey)} iconName={iconKey} />}>
      <EmptyState variant="full-page">{t("PageNotBuiltYet")}</EmptyState>
    </PageLayout>
  );
}
