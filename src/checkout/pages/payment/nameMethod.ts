import i18next from "i18next";
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";

/** A system method by its text; a merchant's own as it was entered. */
export function nameMethod({ referenceId, name }: { referenceId?: string; name?: string }): string {
  const system = Object.values(PAYMENT_METHOD).find((method) => method === referenceId);
  return system ? i18next.t(system) : name || referenceId || "-";
}
