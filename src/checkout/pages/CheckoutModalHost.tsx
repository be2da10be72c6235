import { type ComponentType, useEffect } from "react";
import { useTranslation } from "react-i18next";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { Spinner } from "../../design-system/loader/Spinner.tsx";
import { loadDialog } from "../../design-system/overlays/loadDialog.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { CheckoutDialog } from "./CheckoutDialog.tsx";
import { CommissionPatternPicker, RewardProgramPicker, ServiceMemberPicker } from "./pickers/salePickers.tsx";
import { VariantPicker } from "./pickers/VariantPicker.tsx";
import { CHECKOUT_MODAL } from "./store/CHECKOUT_MODAL.ts";
import { useCheckoutActions, useCheckoutStore } from "./store/useCheckoutStore.ts";

const LATE_DIALOGS = {
  selectCustomer: loadDialog(async () => (await import("./customer/pickCustomerDialogs.tsx")).SelectCustomer),
  createCustomer: loadDialog(async () => (await import("./customer/pickCustomerDialogs.tsx")).CreateCustomer),
  lineEditor: loadDialog(async () => (await import("./editors/CartItemEditor.tsx")).CartItemEditor),
  discountEditor: loadDialog(
    async () => (await import("./editors/DiscountItemEditor.tsx")).DiscountItemEditor,
  ),
  customer: loadDialog(
    async () => (await import("./customer/CustomerDetailsModal.tsx")).CustomerDetailsModal,
  ),
};

/** The ids that are missing here are answered by the layout, or by the pages that own them. */
const DIALOGS: Partial<Record<CHECKOUT_MODAL, ComponentType<{ onClose: () => void }>>> = {
  [CHECKOUT_MODAL.SELECT_CUSTOMER]: LATE_DIALOGS.selectCustomer,
  [CHECKOUT_MODAL.CREATE_CUSTOMER]: LATE_DIALOGS.createCustomer,
  [CHECKOUT_MODAL.ADD_CART_ITEM]: LATE_DIALOGS.lineEditor,
  [CHECKOUT_MODAL.EDIT_CART_ITEM]: LATE_DIALOGS.lineEditor,
  [CHECKOUT_MODAL.ADD_DISCOUNT_ITEM]: LATE_DIALOGS.discountEditor,
  [CHECKOUT_MODAL.EDIT_DISCOUNT_ITEM]: LATE_DIALOGS.discountEditor,
  [CHECKOUT_MODAL.CUSTOMER_DETAILS]: LATE_DIALOGS.customer,
  [CHECKOUT_MODAL.SELECT_SERVICE_MEMBER]: ServiceMemberPicker,
  [CHECKOUT_MODAL.COMMISSION_SETTINGS]: CommissionPatternPicker,
  [CHECKOUT_MODAL.REWARD_PROGRAM]: RewardProgramPicker,
  [CHECKOUT_MODAL.SELECT_VARIANT]: VariantPicker,
  [CHECKOUT_MODAL.LOADING_CART]: LoadingCartModal,
};

/** Shows the checkout's one open dialog, afresh at each opening. */
export function CheckoutModalHost() {
  const activeModal = useCheckoutStore((state) =>
    state.isCurrentCartLoading ? CHECKOUT_MODAL.LOADING_CART : state.activeModal,
  );
  const { onActiveModalUpdated } = useCheckoutActions();
  const Dialog = activeModal && DIALOGS[activeModal];

  // A customer is waiting when they are needed.
  useEffect(() => {
    for (const dialog of Object.values(LATE_DIALOGS)) dialog.prepare();
  }, []);

  return Dialog && <Dialog key={activeModal} onClose={() => onActiveModalUpdated(null)} />;
}

/** Keeps taps away from a cart that is about to be replaced. */
function LoadingCartModal() {
  const { t } = useTranslation();
  return (
    <CheckoutDialog
      type="modal"
      isDismissable={false}
      aria-label={t("PreparingCart")}
      containerStyle={{ maxWidth: 280 }}
    >
      <Stack $direction="horizontal" $size="S_150" $align>
        <Spinner />
        <Text>{t("PreparingCart")} ...</Text>
      </Stack>
    </CheckoutDialog>
  );
}
