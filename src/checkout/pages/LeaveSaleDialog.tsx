import { useTranslation } from "react-i18next";
import { Text } from "../../design-system/typography/Text.tsx";
import { CheckoutDialog } from "./CheckoutDialog.tsx";
import { isCartBusy } from "./store/CheckoutData.ts";
import { useCheckoutStore } from "./store/useCheckoutStore.ts";

export interface LeaveSaleDialogProps {
  go: () => void;
  stay: () => void;
}

/** Asks whether the cart may be dropped. */
export function LeaveSaleDialog({ go, stay }: LeaveSaleDialogProps) {
  const { t } = useTranslation();
  const isBusy = useCheckoutStore(isCartBusy);
  return (
    <CheckoutDialog
      type="modal"
      header={t("LeaveSaleQuestion")}
      containerStyle={{ maxWidth: 480 }}
      onClose={stay}
      cancelAction={{ label: t("Cancel") }}
      doneAction={{ label: t("Leave"), onPress: go }}
    >
      <Text>{t(isBusy ? "LeaveBusySaleDesc" : "LeaveSaleDesc")}</Text>
    </CheckoutDialog>
  );
}
