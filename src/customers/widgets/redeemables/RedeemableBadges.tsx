/*
 * Shows up to two badges side by side: the type, which a voucher goes without, and the first of
 * the status badges worked out for the current time zone. Further status badges are not shown
 * here.
 */
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import {
  getTypeBadge,
  isCredit,
  listStatusBadges,
  type Redeemable,
} from "../../records/redeemables/redeemableFacts.ts";
import styles from "./redeemables.module.css";

export interface RedeemableBadgesProps {
  held: Redeemable;
}

/** The kind of a credit, and how it or a voucher stands. */
export const RedeemableBadges = ({ held }: RedeemableBadgesProps) => (
  <div className={styles.badges}>
    {isCredit(held) && <Badge {...getTypeBadge(held)} />}
    <Badge {...listStatusBadges(held, useTimeZone().timeZone)[0]} />
  </div>
);
