/*
 * Confirms a completed payment and lists links to the records that it has changed. The first row
 * stands for the payment itself, and the others are made from its resourceChanges, with
 * describeChange giving each its text. A row without a text is dropped, which is how both a
 * missing right and an unknown kind of change are handled.
 */
import type { TFunction } from "i18next";
import { Trans, useTranslation } from "react-i18next";
import { Link } from "react-router";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { Payment, ResourceChange } from "../../../../contracts/records/Payment.ts";
import { buildCatalogueDetailsLink } from "../../../core/addresses/catalogueLinks.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { findPaymentRights } from "../../../payments/records/paymentRights.ts";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { usePaymentViewer } from "../../../payments/records/usePaymentViewer.ts";
import styles from "./completed.module.css";

export interface PaymentSuccessCardProps {
  payment: Payment;
}

/** Confirms the sale, and leads to everything that it has changed. */
export function PaymentSuccessCard({ payment }: PaymentSuccessCardProps) {
  const { t } = useTranslation();
  const paymentId = formatPaymentId(payment.paymentId);
  // A viewer without this right gets false as the first row's title, so the link to the payment is
  // left out while the other rows remain.
  const { canView } = findPaymentRights(usePaymentViewer(), payment);
  // The place is part of the key because a sale can change several records of one category: two
  // products give "productStockCount 0" and "productStockCount 1". Stock changes lead to the
  // product, all others to the payment's customer.
  const rows = [
    {
      key: "payment-create",
      title: canView && t("FieldWithIdCreatedd", { field: t("Payment"), id: paymentId }),
      href: buildPaymentDetailsLink({ id: payment.paymentId }),
    },
    ...(payment.resourceChanges ?? []).map((change, place) => ({
      key: `${change.resourceCategory} ${place}`,
      title: describeChange(change, payment, t),
      href:
        change.resourceCategory === "productStockCount"
          ? buildCatalogueDetailsLink({ type: CATALOGUE_TYPE.PRODUCT, id: change.resourceId })
          : buildCustomerDetailsLink(payment.customerId),
    })),
  ];
  return (
    <section className={styles.success}>
      <div className={styles.headline} role="status">
        <Icon iconName="successful" color="success" variant="solid" style={{ width: 56, height: 56 }} />
        <Text $preset="h3">{t("PaymentSuccess")}</Text>
        <Text $colorTheme="subtle">
          <Trans i18nKey="PaymentSuccessDescc" values={{ paymentId }} components={{ italic: <i /> }} />
        </Text>
      </div>
      {rows.map(
        ({ key, title, href }) =>
          title && (
            <Link key={key} to={href} className={styles.change}>
              <Text>{title}</Text>
              <Icon iconName="forward" size="small" color="subtle" />
            </Link>
          ),
      )}
    </section>
  );
}

/**
 * Words one change in the payment's own currency. The caller reads undefined as "show no row".
 */
function describeChange(change: ResourceChange, { currency }: Payment, t: TFunction): string | undefined {
  const { resourceName, newValue } = change;
  const id = resourceName || "-";
  // Meant for the balance and credit cases alone; points and stock put newValue into the text as
  // it is, without a currency.
  const money = formatMoney(Number(newValue), currency);
  switch (change.resourceCategory) {
    case "customerBalance":
      return t("FieldUpdatedToo", { field: t("CustomerBalance"), fieldValue: money });
    case "customerCredit": {
      // Credit with a name belongs to a package and is shown with that name; credit without one is
      // the customer's default credit.
      const field = resourceName ? `${t("CreditPackage")}: ${resourceName}` : t("DefaultCredit");
      return t("FieldUpdatedToo", { field, fieldValue: money });
    }
    case "customerRewardPts":
      return t("FieldUpdatedToo", { field: t("CustomerRewardPts"), fieldValue: newValue });
    // Names the package without a new value, unlike the cases around it.
    case "customerPackage":
      return t("FieldWithIdUpdatedd", { field: t("CustomerPackage"), id });
    case "productStockCount":
      return t("FieldWithIdUpdatedToo", { field: t("ProductStock"), id, fieldValue: newValue });
    // A new category needs a case above to appear on the card, and a look at the link, which leads
    // to the customer unless the category is a stock count.
    default:
      return undefined;
  }
}
