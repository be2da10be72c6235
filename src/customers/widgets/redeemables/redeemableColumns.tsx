// The columns that the tables of one customer and the registers of all are put together from.
import type { TFunction } from "i18next";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import type { TimeZoneValue } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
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

export interface ColumnTools extends Pick<TimeZoneValue, "formatTime" | "timeZone"> {
  t: TFunction;
}

interface ColumnSketch<Held> extends Omit<ColumnDefinition<Held>, "meta"> {
  header: string;
  iconName: IconName;
  /** What the file holds, and the cell unless it has a drawing of its own. */
  write(held: Held): string | number;
  /** Makes the text a link where it gives one. */
  link?(held: Held): string | undefined;
}

/** It can be sorted by only where that is said. */
export const describeColumn = <Held,>({
  iconName,
  write,
  link,
  ...column
}: ColumnSketch<Held>): ColumnDefinition<Held> => ({
  enableSorting: false,
  accessorFn: write,
  cell({ item }) {
    const href = link?.(item);
    return href ? <LinkCell label={write(item)} href={href} /> : write(item);
  },
  meta: { headerIconName: iconName, exportHeader: column.header, exportCell: write },
  ...column,
});

interface NameColumn {
  id: "packageName" | "voucherName";
  header: string;
  /** In the table of one customer, where the loose items are no link. */
  customerId?: string | undefined;
}

export const nameColumn = <Held extends Redeemable>(
  { t }: ColumnTools,
  { customerId, ...column }: NameColumn,
) =>
  describeColumn<Held>({
    ...column,
    iconName: column.id === "packageName" ? "package" : "discount",
    size: 260,
    enableSorting: true,
    write: (held) => nameRedeemable(held, t),
    link: (held) => (customerId && isMiscCredit(held) ? undefined : buildRedeemableLink(held, customerId)),
  });

export const creditStatusColumn = ({ t, timeZone }: ColumnTools) =>
  describeColumn<CustomerCredit>({
    id: "status",
    header: t("Status"),
    iconName: "status",
    size: 240,
    write: (credit) =>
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
export const voucherStatusColumn = <Held extends Redeemable>({ t }: ColumnTools) =>
  describeColumn<Held>({
    id: "status",
    header: t("Status"),
    iconName: "status",
    enableSorting: true,
    write: ({ status }) =>
      status === "active" ? t("ActiveRedeemable") : status === "redeemed" ? t("Redeemed") : (status ?? "-"),
  });

const DATE_HEADERS = { purchasedAt: "PurchasedAt", validFrom: "ValidFrom", expiredAt: "ExpiresAt" } as const;

export function dateColumn<Held extends Redeemable>(
  { t, formatTime, timeZone }: ColumnTools,
  id: keyof typeof DATE_HEADERS,
) {
  const isExpiry = id === "expiredAt";
  const isEndless = (held: Held) => isExpiry && !held.hasExpiryDate;
  const write = (held: Held, format: DATE_FORMAT) =>
    isEndless(held) ? t("NoExpiry") : formatTime({ timestamp: held[id], format });
  return describeColumn<Held>({
    id,
    header: t(DATE_HEADERS[id]),
    iconName: "date",
    size: 240,
    enableSorting: true,
    accessorFn: (held) => (isEndless(held) ? undefined : held[id]),
    write: (held) => write(held, DATE_FORMAT.FULL_DATE_TIME),
    cell: ({ item }) =>
      isExpiry && isCredit(item) && isRedeemableExpired(item, timeZone) ? (
        <Badge {...REDEEMABLE_STATUS_BADGES.expired} />
      ) : (
        write(item, DATE_FORMAT.FRIENDLY_DATE_TIME)
      ),
  });
}
