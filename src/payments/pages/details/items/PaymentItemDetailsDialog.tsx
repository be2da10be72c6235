/*
 * Shows one item of a payment in an overlay: its facts, discounts, reward points and the
 * commission editor. The details store says whether it is open and which item is in focus, but
 * only the row's index is used. The first three cards read the item from the payment, whereas the
 * editor receives just the index and reads the form, so both lists must keep the items in the same
 * order.
 */
import { useTranslation } from "react-i18next";
import type { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { Payment, PaymentItem } from "../../../../../contracts/records/Payment.ts";
import { buildCatalogueDetailsLink } from "../../../../core/addresses/catalogueLinks.ts";
import { formatMoney } from "../../../../core/money/formatMoney.ts";
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { MobilePaddingDialog } from "../../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { ColumnLayout } from "../../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import type { IconName } from "../../../../design-system/icons/ICON_REGISTRY.ts";
import { Icon } from "../../../../design-system/icons/Icon.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { ArrowLink } from "../../../../design-system/links/ArrowLink.tsx";
import { PartNotLoaded } from "../../../../design-system/loader/PartNotLoaded.tsx";
import { Overlay } from "../../../../design-system/overlays/Overlay.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { getPointsPerUnit } from "../../../records/paymentRewardPoints.ts";
import { translateItemName, translateName } from "../../../records/paymentTexts.ts";
import { BreakdownLine } from "../BreakdownLine.tsx";
import { SectionCard } from "../SectionCard.tsx";
import { usePaymentCurrency } from "../usePaymentCurrency.ts";
import { usePaymentDetailsStore } from "../usePaymentDetails.ts";
import styles from "./items.module.css";

/**
 * Loaded only when first rendered, which keeps the commission code out of the dialog's own bundle.
 * The named export is picked out because the module has no default one, and PartNotLoaded stands
 * in if loading fails.
 */
const ItemCommissionEditor = loadOnDemand(
  async () => (await import("./ItemCommissionEditor.tsx")).ItemCommissionEditor,
  { Failure: PartNotLoaded },
);

/**
 * Partial, so a type without an entry gives undefined and callers must cope with a missing icon.
 */
const CATALOGUE_TYPE_ICONS: Partial<Record<CATALOGUE_TYPE, IconName>> = {
  Product: "product",
  Service: "service",
  Bundle: "catalogue",
  Discount: "discount",
  Voucher: "voucher",
  Package: "package",
  Deposit: "deposit",
  Topup: "credit",
  TopupCredit: "credit",
  Encash: "cash",
  Spending: "cash",
  RewardProgram: "rewardPts",
  CommissionPattern: "commission",
};

export function PaymentItemDetailsDialog({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const state = usePaymentDetailsStore((state) => state);
  // Without a focused row the index is 0, which selects the first item even while the dialog is
  // closed.
  const { index = 0 } = state.focusedPaymentItem ?? {};
  // Looked up again in the payment rather than taken from the stored row, so the cards follow the
  // payment when it changes. If the list is empty or shorter, item is undefined and the overlay
  // has no content. The key on the content remounts it for another index, which resets the
  // editor's work type and split choices.
  const item = payment.items?.[index];
  return (
    <Overlay
      isOpen={state.currentOpenDialogId === "itemDetails"}
      // The item stays while its dialog fades.
      setOpen={() => state.setCurrentOpenDialogId(null)}
      header={item?.name ? translateItemName(item.name) : t("ItemDetails")}
    >
      {item && (
        <MobilePaddingDialog key={index}>
          <Stack $size="S_200">
            <FactsCard item={item} />
            <DiscountsCard item={item} />
            <PointsCard points={getPointsPerUnit(payment, item)} quantity={item.quantity} />
            <ItemCommissionEditor index={index} />
          </Stack>
        </MobilePaddingDialog>
      )}
    </Overlay>
  );
}

/**
 * The name becomes a link only if there is both a name and an address for this type and id;
 * otherwise it is plain text that has gone through translateItemName. A quantity of 0 is shown as
 * 0, and only a missing one as a dash.
 */
function FactsCard({ item: { id, name, classification, unitPrice, quantity } }: { item: PaymentItem }) {
  const { t } = useTranslation();
  const currency = usePaymentCurrency();
  const iconName = classification && CATALOGUE_TYPE_ICONS[classification];
  const href = buildCatalogueDetailsLink({ type: classification, id });
  return (
    <Card>
      <ColumnLayout columns={2} $variant="text-grid">
        <LabelledValue label={t("Type")} iconName="catalogue">
          <div className={styles.kind}>
            <Icon iconName={iconName} size="xsmall" color="subtle" />
            <Text $colorTheme="subtle">{translateName(t, classification) || "-"}</Text>
          </div>
        </LabelledValue>
        <LabelledValue label={t("Item")} iconName={iconName}>
          {name && href ? <ArrowLink href={href}>{name}</ArrowLink> : translateItemName(name)}
        </LabelledValue>
        <LabelledValue label={t("UnitPrice")} iconName="banknotes">
          {formatMoney(unitPrice, currency)}
        </LabelledValue>
        <LabelledValue label={t("Quantity")} iconName="quantity">
          {quantity ?? "-"}
        </LabelledValue>
      </ColumnLayout>
    </Card>
  );
}

/**
 * A missing discount list is treated as an empty one and shows the empty state.
 */
function DiscountsCard({ item: { discounts = [] } }: { item: PaymentItem }) {
  const { t } = useTranslation();
  return (
    <SectionCard title={t("Discount")} iconName="discount">
      {discounts.length === 0 && (
        <EmptyState variant="small">{t("NoFieldd", { field: t("Discounts") })}</EmptyState>
      )}
      {[...discounts.entries()].map(([place, discount]) => {
        const { discountName, discountType, discountRate = 0, discountAmount, discountReason } = discount;
        // Only a percentage discount shows its rate: 10 adds " (10%)" after the name. For other
        // types the amount on the line is all there is to show.
        const rate = discountType === "percentage" ? ` (${discountRate}%)` : "";
        return (
          <div key={place}>
            <BreakdownLine title={translateName(t, discountName) + rate} amount={discountAmount} />
            {discountReason && (
              <Text $preset="pSmall" $colorTheme="subtle">
                {discountReason}
              </Text>
            )}
          </div>
        );
      })}
    </SectionCard>
  );
}

/**
 * Multiplies the points of one unit by the quantity: 5 points and a quantity of 3 show "+5" and
 * "+15". A missing quantity counts as 1.
 */
function PointsCard({ points, quantity = 1 }: { points: number; quantity: number | undefined }) {
  const { t } = useTranslation();
  // Only exactly zero hides the card; negative points are still shown.
  if (points === 0) return null;
  // A plus is added to positive sums only. A negative number has its own minus, and 0, which a
  // quantity of 0 gives, stays without a sign.
  const write = (sum: number) => (sum > 0 ? `+${sum}` : String(sum));
  return (
    <SectionCard title={t("RewardPts")} iconName="rewardPts">
      <ColumnLayout columns={2} $variant="text-grid">
        <LabelledValue label={t("PerUnit")}>{write(points)}</LabelledValue>
        <LabelledValue label={t("TotalForQuantity", { quantity })}>{write(points * quantity)}</LabelledValue>
      </ColumnLayout>
    </SectionCard>
  );
}
