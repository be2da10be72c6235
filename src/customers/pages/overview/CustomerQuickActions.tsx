/*
 * Draws a card of shortcuts, most of which lead to another page. Importing differs: it opens a
 * dialog whose state is kept here, and it is offered only to those who may edit.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { ActionItem } from "../../../design-system/display/actions/ActionItem.tsx";
import { ImportCustomersDialog } from "./ImportCustomersDialog.tsx";
import { OverviewCard } from "./OverviewCard.tsx";

export function CustomerQuickActions() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // The right is looked up for the customers area as a whole, not for each page that is linked.
  const { canEdit } = useCanUserAccessThisPage({ href: ROUTES.CUSTOMERS });
  const [isImporting, setImporting] = useState(false);
  // `as const` keeps the icon names as literals instead of widening them to string. Each href
  // doubles as React key, so no page may be listed twice.
  const pages = [
    { href: ROUTES.CUSTOMER_CREATE, iconName: "add", title: t("CreateFieldd", { field: t("Customer") }) },
    { href: ROUTES.CUSTOMERS_LIST, iconName: "customers", title: t("ViewAllCustomers") },
    { href: ROUTES.SETTINGS_CUSTOMERS_ATTRIBUTES, iconName: "settings", title: t("ManageCustomAttributes") },
    { href: ROUTES.CUSTOMERS_REDEEMABLES_PACKAGES, iconName: "package", title: t("ViewRedeemables") },
  ] as const;
  return (
    <OverviewCard header={t("QuickActions")}>
      {pages.map(({ href, ...action }) => (
        <ActionItem key={href} {...action} onClick={() => void navigate(href)} />
      ))}
      {canEdit && (
        <ActionItem iconName="upload" title={t("ImportCustomers")} onClick={() => setImporting(true)} />
      )}
      <ImportCustomersDialog isOpen={isImporting} setOpen={setImporting} />
    </OverviewCard>
  );
}
