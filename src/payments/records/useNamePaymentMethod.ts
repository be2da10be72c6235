/*
 * Binds `namePaymentMethod` to the custom methods in the POS settings and to the current
 * translation.
 */
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { usePosSettings } from "../../checkout/records/usePosSettings.ts";
import { type NamePaymentMethod, namePaymentMethod } from "./namePaymentMethod.ts";
import { translateName } from "./paymentTexts.ts";

/** Names ways to pay in the language of the screen. */
export function useNamePaymentMethod(): NamePaymentMethod {
  const { t } = useTranslation();
  const methods = usePosSettings().posSettings?.customPaymentMethods;
  // The function stays the same until the language function or the methods change, so it can stand
  // in dependency lists.
  return useCallback(
    (line) => namePaymentMethod(line, methods, (key) => translateName(t, key)),
    [t, methods],
  );
}
