import type { CustomerCredit } from "../../../contracts/records/Redeemables.ts";

/** Credit packages hold stored value, all others a bundle of items. */
export const isCreditPackage = ({ originalCreditBalance = 0 }: Partial<CustomerCredit>): boolean =>
  originalCreditBalance > 0;
