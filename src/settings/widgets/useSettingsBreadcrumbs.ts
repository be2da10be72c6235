import { useTranslation } from "react-i18next";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import type { Breadcrumb } from "../../design-system/breadcrumbs/Breadcrumbs.tsx";
import { getExpensesSettingsTabs, getWebsiteSettingsTabs } from "./settingsTabs.ts";

const SECTIONS = [
  { i18nLabel: "Personal", href: ROUTES.SETTINGS_ACCOUNT },
  { i18nLabel: "Business", href: ROUTES.SETTINGS_BUSINESS },
  { i18nLabel: "Branches", href: ROUTES.SETTINGS_BRANCH },
  { i18nLabel: "Checkout", href: ROUTES.SETTINGS_CHECKOUT },
  { i18nLabel: "Comms", href: ROUTES.SETTINGS_COMMUNICATIONS },
  { i18nLabel: "Customers", href: ROUTES.SETTINGS_CUSTOMERS },
  { i18nLabel: "Expenses", href: ROUTES.SETTINGS_EXPENSES, getTabs: getExpensesSettingsTabs },
  { i18nLabel: "Website", href: ROUTES.SETTINGS_WEBSITE, getTabs: getWebsiteSettingsTabs },
] as const;

/**
 * "Settings", the section in which the route lies, the pages `between`, and the page itself as `label`. On phones, which
 * have no menu beside the page, the last one leads to the section's other pages where these belong together.
 */
export function useSettingsBreadcrumbs(
  href: ROUTES,
  label: string,
  between: readonly Breadcrumb[] = [],
): Breadcrumb[] {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const sections = SECTIONS.filter((section) => href.startsWith(`${section.href}/`));
  const [tabs] = sections.flatMap((section) => ("getTabs" in section ? [section.getTabs(t)] : []));
  return [
    { label: t("Settings"), href: ROUTES.SETTINGS },
    ...sections.map((section) => ({ label: t(section.i18nLabel), href: section.href })),
    ...between,
    { label, options: isSmallScreen ? tabs : undefined },
  ];
}
