/*
 * Lists the side effects a payment recorded on other records, one clickable row for each change it
 * can describe. Each entry of payment.resourceChanges passes through describeChange, which picks
 * the icon, the translated title and sometimes a link of its own. A row without its own link leads
 * to the payment's customer, and the card is left out when no row remains.
 */
import type { TFunction } from "i18next";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { Payment, ResourceChange } from "../../../../../contracts/records/Payment.ts";
import { buildCatalogueDetailsLink } from "../../../../core/addresses/catalogueLinks.ts";
import { buildCustomerDetailsLink } from "../../../../core/addresses/customerLinks.ts";
import { ActionItem } from "../../../../design-system/display/actions/ActionItem.tsx";
import type { IconName } from "../../../../design-system/icons/ICON_REGISTRY.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { SectionCard } from "../SectionCard.tsx";

/** What the sale changed in other records, each with the way there. */
export function ResourceChangesSection({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // describeChange returns undefined for a category it doesn't know; the empty array then makes
  // flatMap drop that entry instead of leaving a hole in the rows.
  const rows = (payment.resourceChanges ?? []).flatMap((change) => describeChange(t, change) ?? []);
  if (rows.length === 0) return null;
  // The fallback target: the destructuring default below applies it to any row whose href is
  // undefined.
  const customerHref = buildCustomerDetailsLink(payment.customerId);
  return (
    <SectionCard title={t("ResourceChanges")} iconName="changes">
      <Stack $size="S_50">
        {/* An edit may change the same thing again, so the place is the key. */}
        {[...rows.entries()].map(([place, { href = customerHref, ...row }]) => (
          <ActionItem key={place} {...row} onClick={() => void navigate(href)} />
        ))}
      </Stack>
    </SectionCard>
  );
}

function describeChange(
  t: TFunction,
  change: ResourceChange,
): { iconName: IconName; title: string; href?: string } | undefined {
  const { resourceId, resourceName, oldValue, newValue, action } = change;
  // Only missing values and empty strings are dropped. A number 0 becomes "0" first, which is
  // truthy, so a balance that fell to zero is still shown.
  const values = [oldValue, newValue].map((value) => String(value ?? "")).filter(Boolean);
  // The Set merges equal values: 5 and 8 give "5 → 8", 5 and 5 give "5", a missing old value with
  // 8 gives "8", and two missing values give an empty string.
  const fieldValue = [...new Set(values)].join(" → ");
  const updated = (field: string) => t("FieldUpdatedToo", { field, fieldValue });
  const act = t(action === "add" ? "Added" : action === "delete" ? "Removed" : "Updated");
  const named = (kind: string) => `${kind}: ${resourceName || "-"} (${act})`;
  switch (change.resourceCategory) {
    case "customerBalance":
      return { iconName: "balance", title: updated(t("CustomerBalance")) };
    case "customerCredit":
      return {
        iconName: "credit",
        title: updated(resourceName ? `${t("CreditPackage")}: ${resourceName}` : t("DefaultCredit")),
      };
    case "customerRewardPts":
      return { iconName: "rewardPts", title: updated(t("CustomerRewardPts")) };
    case "customerPackage":
      // With an empty fieldValue the && yields "", so the title ends after the action, without a
      // dangling dash.
      return { iconName: "package", title: named(t("CustomerPackage")) + (fieldValue && ` - ${fieldValue}`) };
    case "productStockCount":
      return {
        iconName: "product",
        title: t("FieldWithIdUpdatedToo", { field: t("ProductStock"), id: resourceName || "-", fieldValue }),
        href: buildCatalogueDetailsLink({ type: CATALOGUE_TYPE.PRODUCT, id: resourceId }),
      };
    case "saveForLaterItems":
      return { iconName: "save", title: named(t("SaveForLater")) };
    default:
      return undefined;
  }
}
