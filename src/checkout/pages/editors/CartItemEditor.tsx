/*
 * Draws the dialog in which one cart line is edited. The line and its cart come from the checkout
 * store, and the dialog appears only while a line is active there. The selected tab is local state
 * that steers both the summary and the body, while the buttons change, remove or save the line
 * through store actions. A change made through those actions comes back as a new line from the
 * store, and the summary, tabs and buttons are worked out from it again.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import type { CartItem, CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import { buildCatalogueDetailsLink } from "../../../core/addresses/catalogueLinks.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { useCommissionPermissions } from "../../../core/permissions/useAccess.ts";
import { roundedNumberOr } from "../../../core/values/numbers.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { translateItemName } from "../../../payments/records/paymentTexts.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import {
  CART_ITEM_EDITOR_TAB,
  canRedeemWithPoints,
  type EditorTab,
  findLineRecord,
  findOpeningTab,
  listEditorTabs,
} from "../../records/lineEditing.ts";
import { isPaidInPoints } from "../../records/payment/storedValueUse.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { EditorDialog } from "./EditorDialog.tsx";
import { LineView } from "./LineView.tsx";

/** Changes a copy of a line, which reaches the cart only when it is saved. */
export function CartItemEditor() {
  const line = useCheckoutStore((state) => state.activeCartItem);
  const cart = useCheckoutStore((state) => state.currentCart);
  return line && <OpenEditor line={line} cart={cart} />;
}

interface Edited {
  line: CartItem;
  cart: CheckoutCart;
}

function OpenEditor({ line, cart }: Edited) {
  // The opening tab is computed once, when the editor mounts. Later changes to the line don't move
  // the user to another tab.
  const [tab, setTab] = useState(() => findOpeningTab(line));
  // The title's link needs a record with an id; without one no address is built.
  const record = findLineRecord(line);
  return (
    <EditorDialog
      title={translateItemName(line.name)}
      href={record?.id && buildCatalogueDetailsLink(record)}
      tabs={listEditorTabs(line)}
      tab={tab}
      onTabSelected={setTab}
      summary={<TabSummary tab={tab} line={line} cart={cart} />}
      buttons={<Buttons line={line} cart={cart} showPoints={() => setTab(CART_ITEM_EDITOR_TAB.reward)} />}
    >
      <LineView tab={tab} line={line} cart={cart} />
    </EditorDialog>
  );
}

/**
 * Each figure is derived from the line as it stands in the editor, so it follows edits before they
 * are saved. Tabs without a figure get nothing.
 */
function TabSummary({ tab, line, cart }: Edited & { tab: EditorTab }) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const { canViewCommissionValues } = useCommissionPermissions();
  // Points are stored per unit and multiplied here, so 3 units at 20 points show 60. A missing
  // quantity or rate counts as zero.
  const points = (perUnit = 0) => roundedNumberOr((line.quantity ?? 0) * perUnit);
  switch (tab) {
    case CART_ITEM_EDITOR_TAB.pricing:
      return <Figure label={t("Subtotal")} value={formatMoney(line.totalExcludingTax, currency)} />;
    case CART_ITEM_EDITOR_TAB.reward:
      return isPaidInPoints(line) ? (
        <Figure label={t("TotalPointsSpent")} value={points(line.rewardPtsRedemptedPerItem)} />
      ) : (
        <Figure label={t("TotalPointsEarned")} value={points(line.rewardPtsCollectedPerItem)} />
      );
    // The amount depends on the permission to view commission values, but the name of the pattern
    // is shown either way.
    case CART_ITEM_EDITOR_TAB.commission:
      return (
        <>
          {canViewCommissionValues && (
            <Figure label={t("TotalCommission")} value={formatMoney(line.commission?.totalComms, currency)} />
          )}
          <Text $preset="subtitle">
            {t("CalculatedUsing", { patternName: cart.commissionPattern?.name || "-" })}
          </Text>
        </>
      );
    default:
      return null;
  }
}

/**
 * The status role lets screen readers announce the value when an edit changes it.
 */
function Figure({ label, value }: { label: string; value: string | number }) {
  return (
    <>
      <Text $preset="subtitle">{label}</Text>
      <Text $preset="h3" role="status" aria-label={label}>
        {value}
      </Text>
    </>
  );
}

/**
 * The left button depends on the kind of line: a voucher can be deleted, while other lines switch
 * between money and points. The right one saves.
 */
function Buttons({ line, cart, showPoints }: Edited & { showPoints: () => void }) {
  const { t } = useTranslation();
  const actions = useCheckoutActions();
  // Decides the wording only. A new line says whether it will be redeemed or added, while an
  // existing one says it will be updated, even when it is paid in points.
  const isNew = useCheckoutStore((state) => state.activeModal === "add-cart-item");
  const isRedeeming = isPaidInPoints(line);
  const addText = isRedeeming ? "Redeem" : "AddToCart";

  // Switching to points sets the line's purpose, and switching back clears it. Both directions
  // then open the reward tab, where the effect can be seen.
  function togglePoints() {
    actions.onActiveCartItemUpdated({
      purposeId: isRedeeming ? undefined : ITEM_PURPOSE.REWARD_PTS_REDEEM,
    });
    showPoints();
  }

  // A line redeemed from a package can't be switched, since the toggle would overwrite the purpose
  // that marks it as such. Saving is blocked only for a line paid in points that fails the check
  // against the cart; other lines skip that check.
  return (
    <>
      {line.classification === CATALOGUE_TYPE.VOUCHER ? (
        <Button $color="danger" iconName="delete" onPress={() => actions.onActiveCartItemRemoved()}>
          {t("Delete")}
        </Button>
      ) : (
        <Button $color="neutral" isDisabled={line.purposeId === ITEM_PURPOSE.PACKAGE} onPress={togglePoints}>
          {t(isRedeeming ? "PayInstead" : "Redeem")}
        </Button>
      )}
      <SolidButton
        $color="brand"
        iconName="carts"
        isDisabled={isRedeeming && !canRedeemWithPoints(cart, line)}
        onPress={() => actions.onActiveCartItemSaveToCart()}
      >
        {t(isNew ? addText : "Update")}
      </SolidButton>
    </>
  );
}
