// Which of the mall's tenders each payment method counts as. The order of the entries is the order on screen.
import type { TangentTenderCode } from "../../../../contracts/mallSales.ts";
import type { TangentPaymentMapping } from "../../../../contracts/records/TangentConfig.ts";

export const TANGENT_STANDARD_PAYMENT_KEYS = [
  "CASH",
  "CARD",
  "E_WALLET",
  "BANK_TRANSFER",
  "OTHER",
  "PROFILE_BALANCE",
  "PROFILE_CREDIT",
  "REDEMPTION",
  "BILLPLZ",
  "REWARD_PTS",
];

export function addCustomMapping(mapping: TangentPaymentMapping): TangentPaymentMapping {
  let number = 1;
  while (mapping[`custom-${number}`]) number += 1;
  return { ...mapping, [`custom-${number}`]: "othersamount" };
}

export const removeMapping = (mapping: TangentPaymentMapping, key: string): TangentPaymentMapping =>
  Object.fromEntries(Object.entries(mapping).filter(([other]) => other !== key));

/** Two entries that come to have one key stand at the earlier place, with the later one's code. An empty key is none. */
export function renameMapping(
  mapping: TangentPaymentMapping,
  oldKey: string,
  newKey: string,
  code: TangentTenderCode,
): TangentPaymentMapping {
  if (newKey === "") return removeMapping(mapping, oldKey);
  return Object.fromEntries(
    Object.entries(mapping).map((entry) => (entry[0] === oldKey ? [newKey, code] : entry)),
  );
}
