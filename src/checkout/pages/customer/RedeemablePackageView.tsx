/*
 * Draws one package out of the credits held by the cart's customer, with its facts, its money and
 * its redeemable items. The package is looked up in the checkout store by the focused id, so the
 * view follows the cart's current record while the customer id from the props serves the link.
 * That one package then feeds three blocks: the facts, the balance for a credit package, and tiles
 * for the remaining items. A credit package also gets a banner that points to the customer's own
 * record page. When the lookup finds nothing, the view draws nothing.
 */
import { Trans, useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { type CustomerCredit, MISC_CREDIT_ID } from "../../../../contracts/records/Redeemables.ts";
import { isCreditPackage } from "../../../../rules/redeemables.ts";
import { buildCustomerRedeemableDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { listEndBadges } from "../../../customers/records/redeemables/redeemableFacts.ts";
import { isRedeemableExpired } from "../../../customers/records/redeemables/redeemableValidity.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { listRedeemablePackageItems, packageItemKey } from "../../records/packageItems.ts";
import { TileGroup } from "../../widgets/TileGroup.tsx";
import { Facts } from "../Facts.tsx";
import type { CheckoutData } from "../store/CheckoutData.ts";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import type { CustomerViewProps } from "./CustomerViewProps.ts";
import styles from "./customer.module.css";
import { PackageItemTile } from "./redeemableTiles.tsx";

/** As the cart's customer holds it now: the focus outlives a change of the customer, and a sale. */
export const selectFocusedPackage = ({ currentCart, customerDetailsFocusedPackage: focused }: CheckoutData) =>
  currentCart.customer?.credits?.find(
    ({ customerCreditId }) => customerCreditId === focused?.customerCreditId,
  );

/** One package of the customer. Its tiles draw on this package alone. */
export function RedeemablePackageView({ customer: { customerId } }: CustomerViewProps) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const { timeZone } = useTimeZone();
  // The focused record lends only its id here. The figures below come from the matching entry in
  // the cart's customer, so a balance that changed after the focus was set shows its current
  // value.
  const credit = useCheckoutStore(selectFocusedPackage);
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // on each render, and the package can vanish between two renders.
  if (!credit) return null;

  const creditId = credit.customerCreditId;
  const href = buildCustomerRedeemableDetailsLink({ customerId, creditId, redeemablesType: "credits" });
  // A missing balance counts as zero, which keeps the subtraction for the used amount a number.
  // With 100 originally and 30 left, the card shows 70 as used.
  const { creditBalance = 0, originalCreditBalance = 0 } = credit;
  // The money of a credit package is spent as a payment, not taken as an item.
  const expandedCredits = listRedeemablePackageItems([credit], timeZone).expandedCredits.filter(
    ({ selectedItem }) => selectedItem.type !== CATALOGUE_TYPE.TOPUP,
  );
  // The banner and the balance card share one condition, so a bundle shows neither. The items card
  // depends only on what the filter above left over, so a package holding nothing but top-up money
  // has no items card.
  return (
    <>
      {isCreditPackage(credit) && (
        <Toast
          toastId="redeemable-readonly"
          variant="banner"
          size="small"
          color="information"
          iconName="info"
          hideClose
          title={t("ReadOnlyRedeemable")}
        >
          <Text $preset="pSmall">
            <Trans
              i18nKey="ReadOnlyRedeemableDesc"
              components={{ 1: <Link inline external size="small" href={href} className={styles.link} /> }}
            />
          </Text>
        </Toast>
      )}
      <Card header={t("PackageDetails")}>
        <PackageFacts credit={credit} href={href} />
      </Card>
      {isCreditPackage(credit) && (
        <Card header={t("CreditBalance")}>
          <Facts
            facts={[
              { i18nLabel: "CurrentBalance", value: formatMoney(creditBalance, currency), isNarrow: true },
              {
                i18nLabel: "OriginalBalance",
                value: formatMoney(originalCreditBalance, currency),
                isNarrow: true,
              },
              {
                i18nLabel: "AmountUsed",
                value: formatMoney(originalCreditBalance - creditBalance, currency),
              },
            ]}
          />
        </Card>
      )}
      {expandedCredits.length > 0 && (
        <Card header={t("Items")}>
          <TileGroup>
            {expandedCredits.map((entry) => (
              <PackageItemTile key={packageItemKey(entry.selectedItem)} entry={entry} isPackageSpecific />
            ))}
          </TileGroup>
        </Card>
      )}
    </>
  );
}

/**
 * Builds the rows as plain data first and hands them to the shared list in one go. The link to the
 * package is passed in, so the banner and the name row lead to the same address.
 */
function PackageFacts({ credit, href }: { credit: CustomerCredit; href: string }) {
  const { t } = useTranslation();
  const { formatTime, timeZone } = useTimeZone();
  const day = (timestamp?: number) => formatTime({ timestamp, format: DATE_FORMAT.LEGACY_DATE });
  // The miscellaneous credit is recognised by its reserved id. It takes a translated name instead
  // of a package name, and its purchase and expiry dates are held back.
  const isMisc = credit.customerCreditId === MISC_CREDIT_ID;
  const isExpired = isRedeemableExpired(credit, timeZone);
  // Only the first badge is taken, as the status row has room for one value. An empty list leaves
  // it undefined, and the row then gets no badge.
  const [badge] = listEndBadges(credit, timeZone);
  // In a new tab: leaving the checkout would drop the cart.
  const link = (to: string, text: string) => (
    <Link variant="with-arrow" external href={to}>
      {text}
    </Link>
  );
  // An empty package name falls back to a dash just as a missing one does, and a package without a
  // payment id gets a dash instead of a link. The expiry date needs its own flag on the record,
  // and an expired one turns red and says so in brackets.
  const facts = [
    { i18nLabel: "Name", value: link(href, isMisc ? t("Misc") : credit.packageName || "-") },
    { i18nLabel: "Status", value: badge && <Badge {...badge} /> },
    {
      i18nLabel: "PurchasePayment",
      value: credit.paymentId
        ? link(buildPaymentDetailsLink({ id: credit.paymentId }), formatPaymentId(credit.paymentId))
        : "-",
    },
    { i18nLabel: "PurchasedDate", value: !isMisc && day(credit.purchasedAt) },
    {
      i18nLabel: "ExpiryDate",
      value: !isMisc && credit.hasExpiryDate && (
        <Text $colorTheme={isExpired ? "danger" : "success"}>
          {day(credit.expiredAt)}
          {isExpired && ` (${t("Expired")})`}
        </Text>
      ),
    },
  ];
  return <Facts facts={facts.map((fact) => ({ ...fact, isNarrow: true }))} />;
}
