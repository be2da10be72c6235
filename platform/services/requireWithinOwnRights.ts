// Whoever may edit members without administering the organisation passes on only what they hold themselves.
import type { Member } from "../../contracts/records/Member.ts";
import { Refusal } from "../Refusal.ts";
import { isAdmin } from "./rights.ts";

type Holder = Pick<Member, "orgAccessLevel" | "permissions" | "branches">;

/** Rights that come with a wider one. */
const PART_OF: Record<string, string> = {
  booking_self: "booking_all",
  payment_self: "payment",
  reporting_self: "reporting",
  report_daily_view: "reporting",
};

/** Refuses what `after` holds beyond both `before` and the caller. Taking away is always allowed. */
export function requireWithinOwnRights(own: Member, before: Holder, after: Holder, reason: string): void {
  if (isAdmin(own)) return;
  const [owned, earlier] = [rank(own), rank(before)];
  const isBeyond = ([right, level]: [string, number]) =>
    level > Math.max(earlier[right] ?? 0, owned[right] ?? 0, owned[PART_OF[right] ?? right] ?? 0);
  if (Object.entries(rank(after)).some(isBeyond)) throw new Refusal(403, reason);
}

/** Every right as a number, of which more allows more. */
function rank({ orgAccessLevel, permissions, branches = [] }: Holder): Record<string, number> {
  const { commissions, customers_contacts_hide, ...plain } = permissions ?? {};
  const administered = branches.filter(({ accessLevel }) => accessLevel === "admin");
  return Object.fromEntries([
    ...Object.entries(plain).map(([right, level]) => [right, Number(level)]),
    ["commissions", Number(Boolean(commissions?.view_comms_value))],
    ["contacts", Number(Boolean(plain.customers) && !customers_contacts_hide)],
    ["organisation", Number(orgAccessLevel === "admin")],
    ...branches.map(({ branchId }) => [`works in ${branchId}`, Number(Boolean(branchId))]),
    ...administered.map(({ branchId }) => [`administers ${branchId}`, 1]),
  ]);
}
