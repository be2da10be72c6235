/*
 * Lists the default credit first and then one row per credit package, each with its balance. The
 * rows work out for themselves whether a package has expired, is used up or still runs, and choose
 * the badge, date and style by that.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { REDEEMABLE_STATUS_BADGES } from "../../records/redeemables/REDEEMABLE_STATUS_BADGES.ts";
import {
  isRedeemableExpired,
  isRedeemableFullyRedeemed,
  isRedeemableInactive,
} from "../../records/redeemables/redeemableValidity.ts";
import styles from "./CreditBreakdown.module.css";

interface CreditBreakdownProps {
  defaultCredit: number | undefined;
  packages: readonly CustomerCredit[];
  currency: string | undefined;
}

/** Where the customer's credit lies, the packages that are used up or expired included. */
export function CreditBreakdown({ defaultCredit, packages, currency }: CreditBreakdownProps) {
  const { t } = useTranslation();
  return (
    <ul className={styles.credits}>
      <li className={styles.credit}>
        <Text>{t("DefaultCredit")}</Text>
        <Text $preset="h5">{formatMoney(defaultCredit, currency)}</Text>
      </li>
      {packages.map((credit) => (
        <PackageRow key={credit.customerCreditId} credit={credit} currency={currency} />
      ))}
    </ul>
  );
}

/**
 * One package with its name, its state and its balance. The balance is shown in each state, also
 * when the package has expired.
 */
function PackageRow({ credit, currency }: { credit: CustomerCredit; currency: string | undefined }) {
  const { t } = useTranslation();
  const { formatTime, timeZone } = useTimeZone();
  // An empty name falls back to a general one, just like a missing name.
  const { packageName, creditBalance, hasExpiryDate, expiredAt } = credit;
  // Expiry depends on the time zone, so the same package can be over in one zone and still run in
  // another.
  const isExpired = isRedeemableExpired(credit, timeZone);
  // A package that is both expired and used up gets the expired badge. The expiry date appears
  // only while neither holds and a date is set.
  const isOver = isExpired || isRedeemableFullyRedeemed(credit);
  // The style of the balance follows isRedeemableInactive and not isOver, so a change to one of
  // these rules does not carry over to the other.
  return (
    <li className={styles.credit}>
      <div className={styles.package}>
        <Text>{packageName || t("CreditPackage")}</Text>
        {isOver && <Badge {...REDEEMABLE_STATUS_BADGES[isExpired ? "expired" : "redeemed"]} />}
        {!isOver && hasExpiryDate && expiredAt && (
          <Text $preset="pSmall" $colorTheme="subtle">
            {t("ExpiresOn", { date: formatTime({ timestamp: expiredAt, format: DATE_FORMAT.LEGACY_DATE }) })}
          </Text>
        )}
      </div>
      <Text $preset="h5" className={clsx(isRedeemableInactive(credit, timeZone) && styles.inactive)}>
        {formatMoney(creditBalance, currency)}
      </Text>
    </li>
  );
}
