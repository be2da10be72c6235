/*
 * Shows the settings of the whole sale as a row of cells, each of which opens the dialog that
 * changes it. The values are read from the current cart in the checkout store. A press only sets
 * the active modal there; the cell shows a new choice once the cart holds it.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { PressArea } from "../../../design-system/behaviour/PressArea.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { CHECKOUT_MODAL } from "../store/CHECKOUT_MODAL.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import styles from "./cart.module.css";
import { MemberAvatars } from "./MemberAvatars.tsx";

export interface CheckoutHeaderCardsProps {
  /**
   * Adds a fourth cell for the customer; left out unless the caller asks for it.
   */
  includeCustomer?: boolean;
}

/** What holds for the whole sale: who served, who is paid by which pattern, and what earns points. */
export function CheckoutHeaderCards({ includeCustomer = false }: CheckoutHeaderCardsProps) {
  const { t } = useTranslation();
  // Each part of the cart has its own selector, so a change to the cart's items alone does not
  // redraw these cells.
  const members = useCheckoutStore((state) => state.currentCart.servingMembers);
  const pattern = useCheckoutStore((state) => state.currentCart.commissionPattern);
  const program = useCheckoutStore((state) => state.currentCart.rewardProgram);
  const customer = useCheckoutStore((state) => state.currentCart.customer);
  // The id, not the name, tells whether something is chosen. A pattern with an id but no name
  // shows "-", while one without an id leaves the cell empty. The customer's id also picks the
  // dialog: details for a chosen customer, selection otherwise.
  return (
    <div className={styles.cells}>
      <HeaderCardCell label={t("ServingMember")} modal="select-service-member">
        {members?.length ? <MemberAvatars members={members} /> : undefined}
      </HeaderCardCell>
      <HeaderCardCell label={t("CommissionPattern")} modal="commission-settings">
        {pattern?.patternId && (pattern.name || "-")}
      </HeaderCardCell>
      <HeaderCardCell label={t("RewardProgram")} modal="reward-program">
        {program?.programId && (program.name || "-")}
      </HeaderCardCell>
      {includeCustomer && (
        <HeaderCardCell
          label={t("Customer")}
          modal={customer?.customerId ? "customer-details" : "select-customer"}
        >
          {customer?.customerId && (customer.customerName || "-")}
        </HeaderCardCell>
      )}
    </div>
  );
}

/** Without content it invites to choose one. */
function HeaderCardCell({
  label,
  modal,
  children,
}: {
  label: string;
  modal: CHECKOUT_MODAL;
  /**
   * Text is wrapped and clamped to two rows, other content is drawn as it is. Members must
   * therefore come as undefined when there are none, since an element that draws nothing would
   * still count as content.
   */
  children: ReactNode;
}) {
  const { onActiveModalUpdated } = useCheckoutActions();
  return (
    <PressArea
      className={clsx(styles.cell, !children && styles.emptyCell)}
      onPress={() => onActiveModalUpdated(modal)}
    >
      {!children && <Icon iconName="plus" size="small" color="subtle" />}
      <Text $preset="subtitle" $clampTextRow={2}>
        {label}
      </Text>
      {typeof children === "string" ? (
        <Text $preset="pSmall" $clampTextRow={2} className={styles.name}>
          {children}
        </Text>
      ) : (
        children
      )}
    </PressArea>
  );
}
