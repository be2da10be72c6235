/*
 * Shows the details of the item that is picked in the list beside it, or a hint when none is. The
 * selection comes from useHeldRedeemables, the hook through which RedeemablesList sets it, so the
 * two meet there and not through props. A credit shows its type, its items and its history, a
 * voucher just its facts and its history. Changes are made on the item's own page, to which both
 * buttons lead.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { RedeemablesType } from "../../../../core/addresses/customerLinks.ts";
import { Badge } from "../../../../design-system/badges/Badge.tsx";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { StaticTable } from "../../../../design-system/collection/simple/StaticTable.tsx";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import {
  buildRedeemableLink,
  getTypeBadge,
  isCredit,
  nameRedeemable,
} from "../../../records/redeemables/redeemableFacts.ts";
import { RedemptionsHistoryCard } from "../../../widgets/redeemables/RedemptionsHistoryCard.tsx";
import { useCustomerDetails } from "../../details/useCustomerDetails.ts";
import { buildStaticCreditItemColumns } from "../creditItemColumns.tsx";
import { useHeldRedeemables } from "../useHeldRedeemables.ts";
import styles from "./list.module.css";
import { PreviewFacts } from "./PreviewFacts.tsx";

export interface RedeemablePreviewPanelProps {
  redeemablesType: RedeemablesType;
}

const TEXTS = {
  credits: { i18nHeader: "PurchasedPackageDetails", i18nField: "Credit" },
  vouchers: { i18nHeader: "VoucherDetails", i18nField: "Voucher" },
} as const;

/** All about the credit or voucher that is picked, and the way to its page. */
export function RedeemablePreviewPanel({ redeemablesType }: RedeemablePreviewPanelProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { customer, business, canEdit } = useCustomerDetails();
  // Has to be asked for the same kind as the list beside it, or the two would not speak of the
  // same selection.
  const { selected } = useHeldRedeemables(redeemablesType);
  const { i18nHeader, i18nField } = TEXTS[redeemablesType];
  // Undefined until the business has been read, after which the columns are built again.
  const currency = business?.currency;
  // Built again only when the language or the currency changes, not each time another item is
  // picked.
  const columns = useMemo(() => buildStaticCreditItemColumns(t, currency), [t, currency]);

  // This return stands below all the hooks, since React needs them to run in the same order on
  // every draw, with or without a selection.
  if (!selected) {
    return (
      <section className={styles.preview}>
        <SectionHeader>{t(i18nHeader)}</SectionHeader>
        <EmptyState>{t("NoFieldSelected", { field: t(i18nField) })}</EmptyState>
      </section>
    );
  }
  // Shared by the icon in the header and the wide button at the bottom, so the two cannot differ
  // in where they lead or when they are disabled.
  const edit = {
    iconName: "edit",
    isDisabled: !canEdit,
    onPress: () => void navigate(buildRedeemableLink(selected, customer?.customerId) ?? ""),
  } as const;
  // The items are keyed by their place in the list, because an id may be empty or occur twice. The
  // place is found by identity, so two rows with equal contents still get keys of their own.
  return (
    <section className={styles.preview}>
      <SectionHeader actions={<IconButton {...edit} buttonName={t("Edit")} />}>{t(i18nHeader)}</SectionHeader>
      <div className={styles.name}>
        <Text $preset="h4">{nameRedeemable(selected, t)}</Text>
        {isCredit(selected) && <Badge {...getTypeBadge(selected)} />}
      </div>
      <PreviewFacts held={selected} />
      {isCredit(selected) ? (
        <>
          <Stack $size="S_100">
            <SectionHeader $preset="h4">{t("Items")}</SectionHeader>
            <StaticTable
              columns={columns}
              data={selected.items ?? []}
              getItemKey={(item) => String(selected.items?.indexOf(item))}
            />
          </Stack>
          <RedemptionsHistoryCard customerCredit={selected} hideCard />
        </>
      ) : (
        <RedemptionsHistoryCard customerVoucher={selected} hideCard />
      )}
      <Button {...edit} iconPlacement="right" $expand>
        {t("Manage")}
      </Button>
    </section>
  );
}
