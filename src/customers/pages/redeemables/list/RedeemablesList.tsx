/*
 * Shows the credits or vouchers that the customer holds, as tiles or as a table. Pressing a tile
 * either picks it for the preview or, on a small screen, opens its page. The items and the
 * selection both come from useHeldRedeemables, which the preview reads as well.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { RedeemablesType } from "../../../../core/addresses/customerLinks.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { EmbeddedTable } from "../../../../design-system/collection/simple/EmbeddedTable.tsx";
import type { ColumnDefinition } from "../../../../design-system/collection/table/ColumnDefinition.ts";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import {
  buildRedeemableLink,
  getRedeemableId,
  type Redeemable,
} from "../../../records/redeemables/redeemableFacts.ts";
import { useCustomerDetails } from "../../details/useCustomerDetails.ts";
import { useHeldRedeemables } from "../useHeldRedeemables.ts";
import { buildCustomerCreditColumns, buildCustomerVoucherColumns } from "./customerRedeemableColumns.ts";
import styles from "./list.module.css";
import { RedeemableTile } from "./RedeemableTile.tsx";

export interface RedeemablesListProps {
  redeemablesType: RedeemablesType;
  viewMode?: "card" | "table";
  /** A tile opens its page then, as there is no preview. */
  isMobile?: boolean;
  onItemSelected?: () => void;
}

/**
 * Keyed by the kind, so that one lookup finds the builder of the right columns.
 */
const COLUMNS = { credits: buildCustomerCreditColumns, vouchers: buildCustomerVoucherColumns };

export function RedeemablesList({
  redeemablesType,
  viewMode = "card",
  isMobile,
  onItemSelected,
}: RedeemablesListProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { formatTime, timeZone } = useTimeZone();
  const { customer, isLoading } = useCustomerDetails();
  const { redeemables, selected, select } = useHeldRedeemables(redeemablesType);
  const customerId = customer?.customerId;
  // Kept between draws, so that picking an item does not hand the table a new set of columns.
  const columns: ColumnDefinition<Redeemable>[] = useMemo(
    () => COLUMNS[redeemablesType]({ t, formatTime, timeZone, customerId }),
    [redeemablesType, t, formatTime, timeZone, customerId],
  );

  // On a small screen the selection is left alone. Elsewhere the item is picked first, and then
  // the page is told, which opens the preview if it was closed.
  function press(held: Redeemable) {
    if (isMobile) return void navigate(buildRedeemableLink(held, customerId) ?? "");
    select(held);
    onItemSelected?.();
  }

  // Comes before the check for an empty list, or a customer still being read would seem to hold
  // nothing.
  if (isLoading) return <Skeleton skeletonMinHeight={160} />;
  if (redeemables.length === 0) {
    const item = t(redeemablesType === "credits" ? "Credits" : "Vouchers");
    return (
      <EmptyState title={t("NoRedeemableItems", { item })}>{t("NoRedeemableItemsDesc", { item })}</EmptyState>
    );
  }
  // The key makes a new table when the kind changes, so no state of the credit table is carried
  // into that of the vouchers. Presses are not handled here, which leaves the selection to the
  // tiles.
  if (viewMode === "table") {
    return (
      <EmbeddedTable
        key={redeemablesType}
        tableId={`customer-redeemables-${redeemablesType}`}
        columns={columns}
        data={redeemables}
        getItemKey={getRedeemableId}
        enableRowSelection={false}
      />
    );
  }
  // A tile is active if it is the very object that is selected. An equal copy would not do.
  return (
    <div className={styles.tiles}>
      {redeemables.map((held) => (
        <RedeemableTile
          key={getRedeemableId(held)}
          held={held}
          isActive={held === selected}
          onClick={() => press(held)}
        />
      ))}
    </div>
  );
}
