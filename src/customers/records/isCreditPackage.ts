import type { CustomerCredit, CustomerCreditItem } from "../../../contracts/records/Redeemables.ts";

/** Credit packages hold stored value, all others a bundle of items. */
export const isCreditPackage = ({ originalCreditBalance = 0 }: Partial<CustomerCredit>): boolean =>
  originalCreditBalance > 0;

/** Of the items of a credit package. Earlier packages may hold services beside their money. */
export const standsForMoney = ({ type }: CustomerCreditItem): boolean => !type || type.startsWith("Topup");
