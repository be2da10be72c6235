import type { TFunction } from "i18next";
import { useEffect, useLayoutEffect } from "react";
import { useTranslation } from "react-i18next";
import { matchPath, useBlocker } from "react-router";
import { PAYMENT_METHOD } from "../../../contracts/payments.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useUnsavedEdits } from "../../design-system/forms/useUnsavedEdits.ts";
import { Text } from "../../design-system/typography/Text.tsx";
import { formatPaymentId, translateItemName } from "../../payments/records/paymentTexts.ts";
import { sumMoney } from "../records/cart/money.ts";
import { CheckoutDialog } from "./CheckoutDialog.tsx";
import { LeaveSaleDialog } from "./LeaveSaleDialog.tsx";
import { useMoney } from "./payment/useMoney.ts";
import { CHECKOUT_MODAL } from "./store/CHECKOUT_MODAL.ts";
import { type AwaitedCart, holdsOpenSale } from "./store/CheckoutData.ts";
import { useCheckoutActions, useCheckoutStore } from "./store/useCheckoutStore.ts";

export interface OpenSaleQuestionsProps {
  /** Set once another branch has been chosen. */
  move: { go: () => void; stay: () => void } | undefined;
}

/** Asks before an open sale gives way to another cart, page or branch. A reload gets the browser's own question. */
export function OpenSaleQuestions({ move }: OpenSaleQuestionsProps) {
  const isOpen = useCheckoutStore(holdsOpenSale);
  const isReplacing = useCheckoutStore((state) => state.activeModal === CHECKOUT_MODAL.CONFIRM_DEEPLINK);
  const blocker = useBlocker(
    ({ nextLocation }) => isOpen && !matchPath(`${ROUTES.CHECKOUT}/*`, nextLocation.pathname),
  );

  useUnsavedEdits(isOpen);
  useLayoutEffect(() => {
    if (!isOpen) move?.go();
  }, [isOpen, move]);
  useEffect(() => {
    if (!isOpen) return;
    const ask = (event: BeforeUnloadEvent) => event.preventDefault();
    window.addEventListener("beforeunload", ask);
    return () => window.removeEventListener("beforeunload", ask);
  }, [isOpen]);

  if (blocker.state === "blocked") return <LeaveSaleDialog go={blocker.proceed} stay={blocker.reset} />;
  if (move && isOpen) return <LeaveSaleDialog {...move} />;
  return isReplacing && <ReplaceCart />;
}

function ReplaceCart() {
  const { t } = useTranslation();
  const { onAwaitedCartAccepted } = useCheckoutActions();
  const awaitedCart = useCheckoutStore((state) => state.awaitedCart);
  const money = useMoney();
  const { header, text, answer } = describeQuestion(awaitedCart, t, money);
  return (
    <CheckoutDialog
      type="modal"
      header={header}
      containerStyle={{ maxWidth: 480 }}
      cancelAction={{ label: t("Cancel") }}
      doneAction={{ label: answer, onPress: () => void onAwaitedCartAccepted() }}
    >
      <Text>{text}</Text>
    </CheckoutDialog>
  );
}

function describeQuestion(awaitedCart: AwaitedCart | null, t: TFunction, money: ReturnType<typeof useMoney>) {
  const { sales = [], nextBill } = awaitedCart ?? {};
  const latest = sales.at(-1);
  if (nextBill) {
    const nameOf = (name: string | undefined) => name || t("Guest");
    const join = (names: string[]) => [...new Set(names)].join(", ");
    const withVariant = (name: string, variant?: string) => (variant ? `${name} (${variant})` : name);
    const services = join(
      nextBill.services.map(({ label = "-", variantName }) => withVariant(label, variantName)),
    );
    const items = sales.flatMap((sale) => sale.items ?? []);
    const sold = join(
      items.map(({ name, variantName }) => withVariant(translateItemName(name), variantName)),
    );
    const text = t("SellNextBill", {
      payers: join(sales.map(({ customerName }) => nameOf(customerName))),
      // What was paid online names no services, and has paid for all.
      sold: sold || services,
      services,
      guest: nameOf(nextBill.guest?.name),
    });
    return { header: t("BookingPaidInPart"), text, answer: t("Proceed") };
  }
  if (latest) {
    // Friends pay one after the other, and one alone may owe hers.
    const owed = sales.findLast((sale) => getOwed(sale) > 0);
    const id = formatPaymentId((owed ?? latest).paymentId);
    const text = owed
      ? t("BookingPaidOnBalanceDesc", { id, amount: money(getOwed(owed)) })
      : t("BookingPaidAlreadyDesc", { id });
    return { header: t("BookingPaidAlready"), text, answer: t("SellAgain") };
  }
  return { header: t("ReplaceCart"), text: t("ReplaceCartDesc"), answer: t("Replace") };
}

/** What went on her balance, unless she has paid ahead: then it came out of her own money. */
function getOwed({ payments = [], resourceChanges = [] }: Payment): number {
  const change = resourceChanges.findLast(({ resourceCategory }) => resourceCategory === "customerBalance");
  if (Number(change?.newValue) >= 0) return 0;
  return sumMoney(payments, ({ paymentMethod, total }) =>
    paymentMethod === PAYMENT_METHOD.PROFILE_BALANCE ? total : 0,
  );
}
