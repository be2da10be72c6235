// Whoever may edit members without administering the organisation passes on only what they hold themselves.
import { isDeepStrictEqual } from "node:util";
import { PERMISSION_LEVEL, type Permissions } from "../../contracts/permissions.ts";
import type { Member } from "../../contracts/records/Member.ts";
import { isAdmin } from "../../rules/administrators.ts";
import { Refusal } from "../Refusal.ts";

type Holder = Pick<Member, "orgAccessLevel" | "permissions" | "branches">;

/** Rights that come with a wider one. */
const PART_OF: Record<string, string> = {
  booking_self: "booking_all",
  payment_self: "payment",
  reporting_self: "reporting",
  report_daily_view: "reporting",
};

/** Each of these shows customers, and with them their phone numbers and e-mails. */
const CUSTOMER_RIGHTS = [
  "pos",
  "customers",
  "booking_all",
  "booking_self",
  "payment",
  "payment_self",
  "reporting",
  "reporting_self",
  "report_daily_view",
] as const;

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
  const seesCustomers = administered.length > 0 || CUSTOMER_RIGHTS.some((right) => plain[right]);
  return Object.fromEntries([
    ...Object.entries(plain).map(([right, level]) => [right, Number(level)]),
    ["commissions", Number(Boolean(commissions?.view_comms_value))],
    // To lift the hiding counts even from somebody who sees no customers: her next right would show them.
    ["contacts", customers_contacts_hide ? 0 : 1 + Number(seesCustomers)],
    ["organisation", Number(orgAccessLevel === "admin")],
    ...branches.map(({ branchId }) => [`works in ${branchId}`, Number(Boolean(branchId))]),
    ...administered.map(({ branchId }) => [`administers ${branchId}`, 1]),
  ]);
}

const LEVELS = Object.values(PERMISSION_LEVEL);
const SWITCH = [true, false];

const RIGHT_VALUES: Record<keyof Permissions, readonly unknown[]> = {
  pos: SWITCH,
  reporting: LEVELS,
  reporting_self: LEVELS,
  payment: LEVELS,
  payment_self: LEVELS,
  customers: LEVELS,
  catalogues: LEVELS,
  booking_self: LEVELS,
  booking_all: LEVELS,
  members: LEVELS,
  expenses: LEVELS,
  tools: LEVELS,
  report_daily_view: SWITCH,
  customers_contacts_hide: SWITCH,
  commissions: SWITCH.map((view_comms_value) => ({ view_comms_value })),
};

/** Refuses changed rights that the contract does not know. "yes" is no number to compare, and yet opens a door. */
export function requireKnownRights(before: Pick<Holder, "permissions">, after: Holder): void {
  const stored = new Map<string, unknown>(Object.entries(before.permissions ?? {}));
  const known = new Map<string, readonly unknown[]>(Object.entries(RIGHT_VALUES));
  const isKnown = ([right, value]: [string, unknown]) =>
    [stored.get(right), ...(known.get(right) ?? [])].some((allowed) => isDeepStrictEqual(allowed, value));
  if (Object.entries(after.permissions ?? {}).every(isKnown)) return;
  throw new Refusal(400, "These are no rights that a member can have");
}
