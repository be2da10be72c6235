import { useTranslation } from "react-i18next";
import { type NamePaymentMethod, namePaymentMethod } from "../../../payments/records/namePaymentMethod.ts";
import { translateName } from "../../../payments/records/paymentTexts.ts";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";

/** Names ways to pay by the settings with which the till works. */
export function useMethodName(): NamePaymentMethod {
  const { t } = useTranslation();
  const methods = useCheckoutStore((state) => state.posSettings?.customPaymentMethods);
  return (line) => namePaymentMethod(line, methods, (key) => translateName(t, key));
}
