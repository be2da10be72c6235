// The columns that the tables of one customer and the registers of all are put together from.
import type { TFunction } from "i18next";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import type { TimeZoneValue } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import type { ColumnSketch } from "../../../design-system/collection/table/describeColumns.tsx";
import { REDEEMABLE_STATUS_BADGES } from "../../records/redeemables/REDEEMABLE_STATUS_BADGES.ts";
import {
  buildRedeemableLink,
  isCredit,
  isMiscCredit,
  listStatusBadges,
  nameRedeemable,
  type Redeemable,
} from "../../records/redeemables/redeemableFacts.ts";
import { isRedeemableExpired } from "../../records/redeemables/redeemableValidity.ts";
import styles from "./redeemables.module.css";

/**
 * Translations and time formatting come in as arguments, so the column builders call no hooks and
 * need not run as part of a component.
 */
export interface ColumnTools extends Pick<TimeZoneValue, "formatTime" | "timeZone"> {
  t: TFunction;
}

interface NameColumn {
  id: "packageName" | "voucherName";
  header: string;
  /** In the table of one customer, where the loose items are no link. */
  customerId?: string | undefined;
}

/**
 * Works for credits and vouchers alike. The customerId is split off from the rest, so it serves
 * the link and does not end up in the column itself.
 */
export const nameColumn = <Held extends Redeemable>(
  { t }: ColumnTools,
  { customerId, ...column }: NameColumn,
): ColumnSketch<Held> => ({
  ...column,
  icon: column.id === "packageName" ? "package" : "discount",
  size: 260,
  text: (held) => nameRedeemable(held, t),
  // Both conditions must hold for the link to go: without a customerId, a misc credit is linked
  // like the others.
  link: (held) => (customerId && isMiscCredit(held) ? undefined : buildRedeemableLink(held, customerId)),
});

/**
 * A credit can have several statuses at once, so the column shows all its badges and is not
 * sortable.
 */
export const creditStatusColumn = ({ t, timeZone }: ColumnTools): ColumnSketch<CustomerCredit> => ({
  id: "status",
  header: t("Status"),
  icon: "status",
  size: 240,
  enableSorting: false,
  // The labels of the same badges as in the cell, in one string: two of them read "A, B".
  text: (credit) =>
    listStatusBadges(credit, timeZone)
      .map(({ i18nLabel }) => t(i18nLabel))
      .join(", "),
  cell: ({ item }) => (
    <div className={styles.cellBadges}>
      {listStatusBadges(item, timeZone).map((badge) => (
        <Badge key={badge.i18nLabel} {...badge} />
      ))}
    </div>
  ),
});

/** What the services say, which knows nothing of expiry. */
export const voucherStatusColumn = <Held extends Redeemable>({ t }: ColumnTools): ColumnSketch<Held> => ({
  id: "status",
  header: t("Status"),
  icon: "status",
  // A status other than these two is shown as it came, untranslated.
  text: ({ status }) =>
    status === "active" ? t("ActiveRedeemable") : status === "redeemed" ? t("Redeemed") : status,
});

/**
 * Each key is both the column's id and the name of the field that is read from the record, so a
 * new one has to exist on every redeemable.
 */
const DATE_HEADERS = { purchasedAt: "PurchasedAt", validFrom: "ValidFrom", expiredAt: "ExpiresAt" } as const;

export function dateColumn<Held extends Redeemable>(
  { t, formatTime, timeZone }: ColumnTools,
  id: keyof typeof DATE_HEADERS,
): ColumnSketch<Held> {
  const isExpiry = id === "expiredAt";
  // Only the expiry column can be endless. There hasExpiryDate decides, whatever expiredAt holds.
  const isEndless = (held: Held) => isExpiry && !held.hasExpiryDate;
  const write = (held: Held, format: DATE_FORMAT) =>
    isEndless(held) ? t("NoExpiry") : formatTime({ timestamp: held[id], format });
  return {
    id,
    header: t(DATE_HEADERS[id]),
    icon: "date",
    size: 240,
    // An endless record has no value, even if a date is still stored in it.
    value: (held) => (isEndless(held) ? undefined : held[id]),
    text: (held) => write(held, DATE_FORMAT.FULL_DATE_TIME),
    // An expired credit shows a badge in place of its date, while the text above keeps the full
    // date. A voucher shows its date even after it has passed.
    cell: ({ item }) =>
      isExpiry && isCredit(item) && isRedeemableExpired(item, timeZone) ? (
        <Badge {...REDEEMABLE_STATUS_BADGES.expired} />
      ) : (
        write(item, DATE_FORMAT.FRIENDLY_DATE_TIME)
      ),
  };
}
