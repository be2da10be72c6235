/*
 * Draws one held credit or voucher as a tile that can be pressed, with its name, its badges and a
 * few rows of dates and remainders. It keeps no state: the list says whether it is the active one
 * and what a press does. What the last row says depends on the kind of thing held.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import type { CustomerCredit } from "../../../../../contracts/records/Redeemables.ts";
import { isCreditPackage } from "../../../../../rules/redeemables.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { PressArea } from "../../../../design-system/behaviour/PressArea.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../../payments/records/useBusinessCurrency.ts";
import {
  formatUses,
  isCredit,
  isMiscCredit,
  isUsedUp,
  nameRedeemable,
  type Redeemable,
  sumCounts,
  writeRemainder,
} from "../../../records/redeemables/redeemableFacts.ts";
import { RedeemableBadges } from "../../../widgets/redeemables/RedeemableBadges.tsx";
import styles from "./list.module.css";

export interface RedeemableTileProps {
  held: Redeemable;
  isActive: boolean;
  onClick: () => void;
}

export function RedeemableTile({ held, isActive, onClick }: RedeemableTileProps) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const toDay = (timestamp?: number) => formatTime({ timestamp, format: DATE_FORMAT.LEGACY_DATE });
  const currency = useBusinessCurrency();
  // The expiry row is left out when there is none. The last row has three forms: a credit that is
  // no package counts its items, a package writes what remains of it, and a voucher shows its
  // uses.
  const rows = [
    [t("Purchased"), isMiscCredit(held) ? "-" : toDay(held.purchasedAt)],
    ...(held.hasExpiryDate ? [[t("Expires"), toDay(held.expiredAt)]] : []),
    isCredit(held) && !isCreditPackage(held)
      ? [t("Items"), countItems(held)]
      : [t("Remaining"), isCredit(held) ? writeRemainder(held, t, currency) : formatUses(held)],
  ];
  // Gives the number of item rows and the sum of what is left in them. A single row with a count
  // of 5 reads "1 type, 5 remaining", and a credit without items counts 0 types.
  function countItems(bundle: CustomerCredit): string {
    const kinds = bundle.items?.length ?? 0;
    return `${kinds} ${t("types", { count: kinds })}, ${sumCounts(bundle, "count")} ${t("remaining")}`;
  }
  // A tile that is used up looks different and says so, but can still be pressed.
  return (
    <PressArea
      className={clsx(styles.tile, isActive && styles.active, isUsedUp(held) && styles.usedUp)}
      aria-current={isActive}
      onPress={onClick}
    >
      <Text $preset="h4" $clampTextRow={2}>
        {nameRedeemable(held, t)}
      </Text>
      <RedeemableBadges held={held} />
      <dl className={styles.rows}>
        {rows.map(([label, value]) => (
          <div key={label}>
            <dt>{label}:</dt>
            <dd>{value}</dd>
          </div>
        ))}
      </dl>
      {isUsedUp(held) && <Text $preset="subtitle">{t("FullyUtilized")}</Text>}
    </PressArea>
  );
}
