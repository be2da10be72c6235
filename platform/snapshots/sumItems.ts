import type { PackageHoldingItem } from "../../contracts/records/Snapshot.ts";
import { toCents } from "../money.ts";

/** How many items are left, and what they are worth. */
export const sumItems = (items: PackageHoldingItem[]) => ({
  count: items.reduce((sum, { count = 0 }) => sum + count, 0),
  value: toCents(items.reduce((sum, { count = 0, unit_p_amount = 0 }) => sum + count * unit_p_amount, 0)),
});
