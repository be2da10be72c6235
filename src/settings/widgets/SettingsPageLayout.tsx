import type { ROUTES } from "../../core/addresses/ROUTES.ts";
import type { Breadcrumb } from "../../design-system/breadcrumbs/Breadcrumbs.tsx";
import { ScrollableContainerWithGap } from "../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout, type PageLayoutProps } from "../../shell/header/PageLayout.tsx";
import { useSettingsBreadcrumbs } from "./useSettingsBreadcrumbs.ts";

export interface SettingsPageLayoutProps extends Pick<PageLayoutProps, "unsavedChanges" | "children"> {
  href: ROUTES;
  title: string;
  description?: string;
  /** The last breadcrumb, if not the title, and those between it and the section's. */
  crumb?: string;
  crumbsBetween?: readonly Breadcrumb[];
}

/** The frame of a settings page that is not one form. */
export function SettingsPageLayout({
  href,
  title,
  description,
  crumb = title,
  ...page
}: SettingsPageLayoutProps) {
  const items = useSettingsBreadcrumbs(href, crumb, page.crumbsBetween);
  return (
    <PageLayout
      href={href}
      unsavedChanges={page.unsavedChanges}
      headerSlot={
        <PageHeader variant="form" title={title} description={description} breadcrumbs={{ items }} />
      }
    >
      <ScrollableContainerWithGap>{page.children}</ScrollableContainerWithGap>
    </PageLayout>
  );
}
