import type { ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { forgetTypedText } from "../../../design-system/overlays/typedText.ts";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { CheckoutDialog } from "../CheckoutDialog.tsx";
import type { CheckoutData, CustomerDetailsView } from "../store/CheckoutData.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { CustomerBookingsView, CustomerHistoryView, CustomerPastPaymentsView } from "./activityViews.tsx";
import { CustomerDetailsMainView } from "./CustomerDetailsMainView.tsx";
import type { CustomerViewProps } from "./CustomerViewProps.ts";
import styles from "./customer.module.css";
import { RedeemablePackageView, selectFocusedPackage } from "./RedeemablePackageView.tsx";
import { BalanceTopUpForm, CreditTopUpForm } from "./topUpForms.tsx";

const VIEWS = {
  main: { i18nTitle: "CustomerDetails", View: CustomerDetailsMainView },
  balance: { i18nTitle: "BalanceRepayment", View: BalanceTopUpForm },
  credit: { i18nTitle: "TopUpCredit", View: CreditTopUpForm },
  "redeem-package": { i18nTitle: "RedeemablePackageDetails", View: RedeemablePackageView },
  "past-payments": { i18nTitle: "PastPayments", View: CustomerPastPaymentsView },
  "past-booking": { i18nTitle: "Bookings", View: CustomerBookingsView },
  history: { i18nTitle: "History", View: CustomerHistoryView },
} as const satisfies Record<
  CustomerDetailsView,
  { i18nTitle: string; View: ComponentType<CustomerViewProps> }
>;

/** Who the sale's customer is, what they hold, and what of it goes into the cart. */
export function CustomerDetailsModal() {
  const { t } = useTranslation();
  const { isTouchScreen } = useTessaroScreenBreakpoint();
  const actions = useCheckoutActions();
  const customer = useCheckoutStore((state) => state.currentCart.customer);
  const view = useCheckoutStore(selectView);
  const businessId = useCheckoutStore((state) => state.business.businessId);
  const branchId = useCheckoutStore((state) => state.branch.branchId);
  const failure = useCheckoutStore((state) => state.customerReadFailure);
  if (!customer) return null;
  const { i18nTitle, View } = VIEWS[view];
  return (
    <CheckoutDialog
      isWide
      // One size for all views, so that tiles do not move away under a pointer. A sheet has one by itself.
      containerStyle={isTouchScreen || view === "balance" || view === "credit" ? undefined : { height: 760 }}
      onNavigateBack={view === "main" ? undefined : () => actions.onCustomerDetailsModalViewUpdated("main")}
      aria-label={t(i18nTitle)}
      header={
        <div className={styles.spread}>
          <Text $preset="h4" role="heading" aria-level={2}>
            {t(i18nTitle)}
          </Text>
          {view === "main" && (
            <IconButton
              iconName="unlink"
              buttonName={t("RemoveCustomerFromCart")}
              onPress={() => actions.onCustomerDeselected()}
            />
          )}
        </div>
      }
    >
      <div key={view} ref={beginView} tabIndex={-1} className={styles.view}>
        {failure ? (
          // What is known without the record would show a customer who holds nothing.
          <ReadingFailure failure={failure} onRetry={actions.getCustomerDetails} />
        ) : (
          <View customer={customer} at={{ businessId, branchId, customerId: customer.customerId }} />
        )}
      </div>
    </CheckoutDialog>
  );
}

/** The view that was shown last, unless that was a package of the customer before this one. */
function selectView(state: CheckoutData): CustomerDetailsView {
  const view = state.customerDetailsModalView ?? "main";
  return view === "redeem-package" && !selectFocusedPackage(state) ? "main" : view;
}

function beginView(view: HTMLElement | null): void {
  view?.parentElement?.scrollTo({ top: 0 });
  forgetTypedText(view);
  // Left alone, it would go on to the button that takes the customer off the sale.
  if (document.activeElement === document.body) view?.focus({ preventScroll: true });
}
