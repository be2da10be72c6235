import { useState } from "react";
import { useTranslation } from "react-i18next";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { CheckoutDialog } from "../CheckoutDialog.tsx";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { PaymentNotice } from "./PaymentNotice.tsx";
import { useSaleHelpers } from "./useSaleHelpers.ts";

/** Stands over every page of the checkout while nobody knows whether the sale was recorded. */
export function UnknownOutcomeDialog() {
  const { t } = useTranslation();
  const record = useCheckoutStore((state) => state.unsettledPayment);
  const failure = useCheckoutStore((state) => state.paymentFailure);
  const isBusy = useCheckoutStore((state) => state.isPaymentSubmitting !== null);
  const actions = useCheckoutActions();
  const helpers = useSaleHelpers();
  const [pressed, setPressed] = useState<"search" | "resend">();

  function attempt(way: "search" | "resend") {
    setPressed(way);
    void (way === "search" ? actions.onUnsettledPaymentSearched : actions.onUnsettledPaymentResent)(helpers);
  }
  return (
    <CheckoutDialog
      header={t("PaymentOutcomeUnknown")}
      isDismissable={false}
      containerStyle={{ maxWidth: 480 }}
    >
      <Stack>
        <Text>
          {t("PaymentOutcomeUnknownDesc", {
            amount: formatMoney(record?.totalPayableAmount, record?.currency),
          })}
        </Text>
        {failure && <PaymentNotice color="warning" text={failure} />}
        <SolidButton
          $color="brand"
          isDisabled={isBusy}
          $isLoading={isBusy && pressed === "search"}
          onPress={() => attempt("search")}
        >
          {t("LookForPaymentAgain")}
        </SolidButton>
        <Button
          isDisabled={isBusy}
          $isLoading={isBusy && pressed === "resend"}
          onPress={() => attempt("resend")}
        >
          {t("SendSamePaymentAgain")}
        </Button>
        <Button isDisabled={isBusy} onPress={actions.onUnsettledPaymentLeft}>
          {t("LeaveSale")}
        </Button>
      </Stack>
    </CheckoutDialog>
  );
}
