import { useId } from "react";
import { useTranslation } from "react-i18next";
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { PaymentMethodEntry } from "../../../../contracts/records/PosSettings.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { findScrollArea } from "../../../design-system/behaviour/findScrollArea.ts";
import { ICON_REGISTRY, type IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { sumMoney, toMoney } from "../../records/cart/money.ts";
import { listCreditSources } from "../../records/payment/creditSources.ts";
import { findBillObstacle } from "../../records/payment/findSaleObstacle.ts";
import { getAmountDue, getPaidBy, getUnpaidAmount } from "../../records/payment/paymentLines.ts";
import { listMethodsFor } from "../../records/paymentMethods.ts";
import { CHECKOUT_MODAL } from "../store/CHECKOUT_MODAL.ts";
import { useCheckoutStore, useCheckoutStoreApi } from "../store/useCheckoutStore.ts";
import styles from "./payment.module.css";
import { useMethodName } from "./useMethodName.ts";
import { useMoney } from "./useMoney.ts";

const { CASH, PROFILE_BALANCE, PROFILE_CREDIT } = PAYMENT_METHOD;

export function PaymentMethodsSection() {
  const { t } = useTranslation();
  const headingId = useId();
  const cart = useCheckoutStore((state) => state.currentCart);
  const methods = listMethodsFor(
    cart,
    useCheckoutStore((state) => state.posSettings),
  );
  return (
    <section className={styles.section} aria-labelledby={headingId}>
      <Text id={headingId} $preset="h5">
        {t("PaymentMethod")}
      </Text>
      <div className={styles.tiles} ref={keepInView}>
        {methods.map((method) => (
          <PaymentMethodTile key={method.referenceId} method={method} cart={cart} />
        ))}
      </div>
    </section>
  );
}

/** Px. It shows that there are more. */
const EDGE_OF_NEXT_ROW = 12;

/**
 * In a low window, notices take the methods' room, also once the bill is open. The first methods stay above them. Where
 * something in the panel has the focus, that does, also when a keyboard comes up.
 */
function keepInView(tiles: HTMLElement | null) {
  if (!tiles) return;
  const panel = findScrollArea(tiles);
  const locate = (element: Element | null) => element?.getBoundingClientRect() ?? new DOMRect();
  let end = Number.POSITIVE_INFINITY;
  let methodsEnd = 0;
  // Whoever has scrolled away from them stays there. What has come above them since has not taken them out of view, nor has
  // a panel that is growing or shrinking.
  const noteMethods = () => {
    if (locate(panel).bottom + 1 === end) methodsEnd = locate(tiles.firstElementChild).bottom;
  };
  const sizes = new ResizeObserver(() => {
    const { activeElement } = document;
    const hasFocus = panel.contains(activeElement);
    const kept = hasFocus ? activeElement : tiles.firstElementChild;
    const wasInView = (hasFocus ? locate(kept).bottom : methodsEnd) <= end;
    // A part of a pixel hides nothing.
    end = locate(panel).bottom + 1;
    const hidden = locate(kept).bottom - end;
    // A phone on its side has no room for a whole row.
    if (wasInView && hidden > 0)
      panel.scrollTop += Math.min(hidden + EDGE_OF_NEXT_ROW, locate(kept).top - locate(panel).top);
    noteMethods();
  });
  sizes.observe(panel);
  panel.addEventListener("scroll", noteMethods);
  return () => {
    sizes.disconnect();
    panel.removeEventListener("scroll", noteMethods);
  };
}

function PaymentMethodTile({ method, cart }: { method: PaymentMethodEntry; cart: CheckoutCart }) {
  const money = useMoney();
  const nameMethod = useMethodName();
  const store = useCheckoutStoreApi();
  const { timeZone } = useTimeZone();
  const { referenceId, iconName, disabled } = method;
  const isActive = useCheckoutStore(
    (state) => state.activeSelectedPaymentMethod?.referenceId === referenceId,
  );
  const available = disabled ? undefined : findAvailable(cart, referenceId, timeZone);

  function choose() {
    store.getState().onPaymentMethodClicked(method);
    // Read anew: the cash rounding follows the method.
    const { currentCart, posSettings, onActiveModalUpdated } = store.getState();
    if (findBillObstacle({ cart: currentCart, posSettings, timeZone })) return;
    if (referenceId === CASH && getUnpaidAmount(currentCart) > 0) {
      onActiveModalUpdated(CHECKOUT_MODAL.CASH_CHANGES_CALCULATOR);
    } else if (referenceId === PROFILE_CREDIT && getAmountDue(currentCart, referenceId) > 0) {
      onActiveModalUpdated(CHECKOUT_MODAL.PICK_CREDIT_SOURCES);
    }
  }
  return (
    <button
      type="button"
      className={styles.tile}
      aria-pressed={isActive}
      disabled={disabled}
      onClick={choose}
    >
      {isIconName(iconName) && <Icon iconName={iconName} />}
      <span>{nameMethod({ paymentMethod: referenceId })}</span>
      {available !== undefined && (
        <small className={available >= getUnpaidAmount(cart) ? styles.enough : styles.short}>
          {money(available)}
        </small>
      )}
    </button>
  );
}

/** What the customer holds for this method, less what the cart's lines take. */
function findAvailable(cart: CheckoutCart, method: string, timeZone: string): number | undefined {
  const { customer } = cart;
  const credit =
    method === PROFILE_CREDIT &&
    sumMoney(listCreditSources(customer, timeZone), (source) => source.available);
  const held = method === PROFILE_BALANCE ? customer?.balance : credit || undefined;
  return held === undefined ? undefined : toMoney(held - getPaidBy(cart, method));
}

const isIconName = (name: string | undefined): name is IconName => Object.hasOwn(ICON_REGISTRY, name ?? "");
