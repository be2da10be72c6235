/*
 * Works out how much of a bill each credit source pays. While nothing is edited, the selections
 * follow the automatic allocation for the current sources and due; after setAmount or switchTo
 * they come from the stored edit, cut to what each source still holds. The totals and checks are
 * derived from the selections on each render.
 */
import { useState } from "react";
import type { CreditSelection } from "../../../../contracts/records/CheckoutCart.ts";
import { readTypedAmount } from "../../../core/money/formatMoney.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { sumMoney, toMoney } from "../../records/cart/money.ts";
import {
  autoAllocateCreditSources,
  type CreditSource,
  getMaximumOf,
} from "../../records/payment/creditSources.ts";

export type CreditSourceSelection = ReturnType<typeof useCreditSourceSelection>;

/** Follows the automatic allocation until the cashier changes something. */
export function useCreditSourceSelection(sources: readonly CreditSource[], due: number) {
  const currency = useBusinessCurrency();
  // An empty array still counts as an edit, so taking away the last amount does not bring the
  // automatic allocation back.
  const [edited, setEdited] = useState<CreditSelection[]>();
  // Another till may have spent some of it meanwhile.
  const selections = edited
    ? edited.flatMap((one) => clipToHeld(one, sources))
    : autoAllocateCreditSources(sources, due);
  const total = sumMoney(selections, ({ amount }) => amount);
  const maximumOf = (source: CreditSource) => getMaximumOf(source, selections, due);

  // An edit is not shrunk when due falls: 80 selected against a due of 60 covers the bill but is
  // not valid.
  return {
    selections,
    total,
    isValid: total > 0 && total <= due,
    coversBill: total > 0 && total >= due,
    maximumOf,
    selectedOf: ({ creditId }: CreditSource) =>
      selections.find((one) => one.creditId === creditId)?.amount ?? 0,
    setAmount(source: CreditSource, typed: number): void {
      const maximum = maximumOf(source);
      // The cap is applied again after toMoney, so the stored amount cannot exceed the maximum.
      const amount = Math.min(toMoney(readTypedAmount(typed, maximum, currency)), maximum);
      const others = selections.filter(({ creditId }) => creditId !== source.creditId);
      setEdited(amount > 0 ? [...others, { creditId: source.creditId, amount }] : others);
    },
    switchTo: (source: CreditSource) => setEdited(autoAllocateCreditSources([source], due)),
  };
}

/**
 * Returns an empty array for a source that is used up or gone, which flatMap then drops. With 50
 * chosen and 30 available, 30 remains.
 */
function clipToHeld({ creditId, amount }: CreditSelection, sources: readonly CreditSource[]) {
  const held = sources.find((source) => source.creditId === creditId)?.available ?? 0;
  return held > 0 ? { creditId, amount: Math.min(amount, held) } : [];
}
