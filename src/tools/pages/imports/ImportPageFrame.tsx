/*
 * Gives the import pages a common frame: the page layout with title, description and breadcrumbs,
 * and a scrollable body that adapts to small screens. A page passes its own route, its texts and
 * the crumbs that come after the shared ones.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import type { BreadcrumbsProps } from "../../../design-system/breadcrumbs/Breadcrumbs.tsx";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";

interface ImportPageFrameProps {
  href: ROUTES;
  title: string;
  description: string;
  /** Behind the first page of the import. */
  trail?: BreadcrumbsProps["items"];
  children: ReactNode;
}

export function ImportPageFrame({ href, title, description, trail = [], children }: ImportPageFrameProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // The trail is appended last, so the path reads from general to specific. The first import page
  // passes none and ends at the data migration crumb; the data type page adds one for the chosen
  // system.
  const items = [
    { label: t("Settings"), href: ROUTES.ALL_SETTINGS },
    { label: t("Business"), href: ROUTES.SETTINGS_BUSINESS },
    { label: t("DataMigration"), href: ROUTES.TOOLS_DATA_MIGRATION },
    ...trail,
  ];
  return (
    <PageLayout
      href={href}
      headerSlot={<PageHeader title={title} description={description} breadcrumbs={{ items }} />}
    >
      <ScrollableContainerWithGap $isMobile={isSmallScreen}>{children}</ScrollableContainerWithGap>
    </PageLayout>
  );
}
