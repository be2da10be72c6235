import type { Customer } from "../../../../contracts/records/Customer.ts";
import { isCreditPackage } from "../../../../rules/redeemables.ts";
import { isRedeemableInactive } from "./redeemableValidity.ts";

/** The credit that a customer can use now: the default credit and that of the active packages. */
export function addUpCredit(customer: Customer | null, timeZone: string) {
  const packages = customer?.credits?.filter(isCreditPackage) ?? [];
  const active = packages.filter((credit) => !isRedeemableInactive(credit, timeZone));
  const total = active.reduce((sum, { creditBalance = 0 }) => sum + creditBalance, customer?.credit ?? 0);
  return { packages, active, total };
}
