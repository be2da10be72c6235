/*
 * Chooses what the line editor shows for a tab and holds the smaller views: quantity, variants,
 * commission, points and keeping an item for later. Each view reads the line and cart from its
 * props and sends its edits to the store as partial updates of the active cart item, so no view
 * keeps a draft of its own. A figure that has to change along with others is sent in the same
 * update. Tabs that the switch does not name are handed to OfferView with the voucher of the line.
 */
import { useTranslation } from "react-i18next";
import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import type { CartItem, CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import { DEFAULT_CURRENCY } from "../../../../rules/currencies.ts";
import { getVariantPrice } from "../../../catalogue/records/variantPrices.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { useCommissionPermissions } from "../../../core/permissions/useAccess.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { CardRadioGroup } from "../../../design-system/choices/CardRadioGroup.tsx";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { NumberField } from "../../../design-system/numbers/NumberField.tsx";
import { StepperNumberField } from "../../../design-system/numbers/StepperNumberField.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { isTakenBack } from "../../records/cart/lineKinds.ts";
import { mapWorkTypes } from "../../records/commission/applyItemCommission.ts";
import { shareEvenly } from "../../records/commission/splitCommission.ts";
import { CART_ITEM_EDITOR_TAB, type EditorTab, VOUCHER_ITEM_TAB } from "../../records/lineEditing.ts";
import { getAvailablePoints, isPaidInPoints } from "../../records/payment/storedValueUse.ts";
import { CommissionMemberAssignment } from "../../widgets/CommissionMemberAssignment.tsx";
import { useCommissionMembers } from "../../widgets/useCommissionMembers.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import styles from "./editors.module.css";
import { LineInfo } from "./LineInfo.tsx";
import { LinePricing } from "./LinePricing.tsx";
import { BANNER, bound, FIGURE } from "./lineFields.ts";
import { OfferView } from "./OfferView.tsx";

interface Edited {
  line: CartItem;
  cart: CheckoutCart;
}

export interface LineViewProps extends Edited {
  tab: EditorTab;
}

/**
 * Replaces the much more general limit of FIGURE in the quantity field, where it is set after the
 * spread.
 */
const MOST_UNITS = 99_999;
/**
 * Used for quantity and for points spent, which are counted in whole units.
 */
const WHOLE = { maximumFractionDigits: 0 };

/** One tab of the line editor. */
export function LineView({ tab, ...edited }: LineViewProps) {
  switch (tab) {
    case CART_ITEM_EDITOR_TAB.info:
      return <LineInfo line={edited.line} />;
    case CART_ITEM_EDITOR_TAB.variants:
      return <Variants {...edited} />;
    case CART_ITEM_EDITOR_TAB.pricing:
      return (
        <>
          <LinePricing {...edited} />
          <Quantity line={edited.line} />
        </>
      );
    case CART_ITEM_EDITOR_TAB.commission:
      return <Commission {...edited} />;
    case CART_ITEM_EDITOR_TAB.reward:
      // Points belong to a customer, so without a customerId in the cart the tab asks for one
      // instead of showing fields.
      return edited.cart.customer?.customerId ? <Points {...edited} /> : <PointsNeedCustomer />;
    case CART_ITEM_EDITOR_TAB.more:
      return <BuyNowUseLater {...edited} />;
    // Voucher tabs end up here. Of these, just the voucher tab gets the quantity field below the
    // offer, so it does not repeat under conditions or validity.
    default:
      return (
        <>
          <OfferView tab={tab} offer={edited.line.voucher} />
          {tab === VOUCHER_ITEM_TAB.voucher && <Quantity line={edited.line} />}
        </>
      );
  }
}

/**
 * Shared by the pricing, points and voucher tabs, which therefore all edit the same quantity. The
 * least value is 0, unlike the price fields, which accept negative figures.
 */
function Quantity({ line }: Pick<Edited, "line">) {
  const { t } = useTranslation();
  const { onActiveCartItemUpdated } = useCheckoutActions();
  return (
    <StepperNumberField
      {...FIGURE}
      label={t("Quantity")}
      minValue={0}
      maxValue={MOST_UNITS}
      formatOptions={WHOLE}
      value={line.quantity}
      onChange={(quantity) => onActiveCartItemUpdated({ quantity })}
    />
  );
}

/**
 * Offers the variants of the line's service. A line without a service, or whose service has none,
 * gets an empty group.
 */
function Variants({ line }: Edited) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const { onActiveCartItemUpdated } = useCheckoutActions();
  const variants = line.service?.variants ?? [];

  function choose(variantId: string) {
    // The radio group reports just an id, so the variant is looked up again; an id that is not in
    // the list changes nothing.
    const variant = variants.find(({ id }) => id === variantId);
    // Id, name and price go in one update, so the line never shows one variant at the price of
    // another. A unit price typed earlier is replaced by that of the variant.
    if (variant)
      onActiveCartItemUpdated({ variantId, variantName: variant.name, unitPrice: getVariantPrice(variant) });
  }

  return (
    <CardRadioGroup
      aria-label={t("SelectAVariant")}
      value={line.variantId ?? null}
      onChange={choose}
      items={variants.map((variant) => ({
        value: variant.id,
        label: variant.name,
        render: (
          <div className={styles.variant}>
            <div>
              <Text $preset="h5">{variant.name}</Text>
              <Text $preset="subtitle" $clampTextRow={2}>
                {variant.description}
              </Text>
            </div>
            <Text>{formatMoney(getVariantPrice(variant), currency)}</Text>
          </div>
        ),
      }))}
    />
  );
}

/**
 * Connects the shared assignment widget to the active line. The work type being viewed lives in
 * the store, and the widget gets the commission data of that one type; a line without commission
 * passes undefined.
 */
function Commission({ line, cart }: Edited) {
  const actions = useCheckoutActions();
  const workType = useCheckoutStore((state) => state.activeCartItemCommissionWorkType);
  const { canViewCommissionValues } = useCommissionPermissions();
  // A line that has no split type yet counts as split equally.
  const splitType = line.commissionSplitType ?? "equal";
  // Going back to an equal split also recalculates the shares, because uneven ones entered before
  // would otherwise remain under the "equal" label. The recalculation goes through mapWorkTypes on
  // the line's whole commission, not just the work type on view. For another split type the
  // condition is false, the spread adds nothing and the existing shares stay as the starting
  // point. Clicking a member and typing a value end in the same store action.
  return (
    <CommissionMemberAssignment
      commissionPattern={cart.commissionPattern}
      currency={useBusinessCurrency() || DEFAULT_CURRENCY}
      members={useCommissionMembers(line)}
      commissionSplitType={splitType}
      workType={workType}
      isTakenBack={isTakenBack(line)}
      commissionData={line.commission?.[workType]}
      canViewCommissionValues={canViewCommissionValues}
      onWorkTypeChange={actions.onActiveCartItemCommissionWorkTypeChange}
      onSplitTypeChange={(commissionSplitType) =>
        actions.onActiveCartItemUpdated({
          commissionSplitType,
          ...(commissionSplitType === "equal" && { commission: mapWorkTypes(line.commission, shareEvenly) }),
        })
      }
      onMemberClick={actions.onActiveCartItemMemberShareChanged}
      onMemberValueChange={actions.onActiveCartItemMemberShareChanged}
    />
  );
}

/**
 * Takes the place of the points fields and leads on by making the customer picker the active
 * modal.
 */
function PointsNeedCustomer() {
  const { t } = useTranslation();
  const { onActiveModalUpdated } = useCheckoutActions();
  return (
    <>
      <img src="/illustrations/member.svg" alt="" className={styles.illustration} />
      <Toast
        {...BANNER}
        color="warning"
        iconName="info"
        title={t("SelectCustomerToCollectPoint")}
        moreActions={
          <Button
            $size="small"
            iconName="forward"
            iconPlacement="right"
            onPress={() => onActiveModalUpdated("select-customer")}
          >
            {t("AddCustomer")}
          </Button>
        }
      />
    </>
  );
}

/**
 * A line is either paid in points or earns them, and isPaidInPoints decides which of the two
 * fields appears.
 */
function Points({ line, cart }: Edited) {
  const { t } = useTranslation();
  const { onActiveCartItemUpdated: update } = useCheckoutActions();
  const isRedeeming = isPaidInPoints(line);
  // The line passes its own id as the exception, so the balance in the banner is worked out
  // without the points this line uses itself.
  const pts = getAvailablePoints(cart, { exceptCartItemId: line.cartItemId });
  const banner = isRedeeming ? t("IsRedeemingDescs", { pts }) : t("NotRedeemingDesc");
  // The two fields share one position in the tree, so their different keys make React mount a
  // fresh field on a switch instead of carrying over the input state of the other. Points spent
  // are whole and at least 0, while points earned go through bound and may be negative. Both
  // updates set the overwriting flag together with the figure, which marks it as entered by hand.
  return (
    <>
      <Toast {...BANNER} color="brand" iconName="info" title={banner} />
      {isRedeeming ? (
        <NumberField
          {...FIGURE}
          key="spent"
          label={t("PointsRedeemedPerUnit")}
          minValue={0}
          formatOptions={WHOLE}
          value={line.rewardPtsRedemptedPerItem}
          onChange={(points) =>
            update({ rewardPtsRedemptedPerItem: points, isOverwrittingRewardPtsRedemptedPerItem: true })
          }
        />
      ) : (
        <NumberField
          {...FIGURE}
          key="earned"
          label={t("PointsEarnPerUnit")}
          value={line.rewardPtsCollectedPerItem}
          onChange={(points) =>
            update({
              rewardPtsCollectedPerItem: bound(points),
              isOverwrittingRewardPtsCollectedPerItem: true,
            })
          }
        />
      )}
      <Quantity line={line} />
    </>
  );
}

/**
 * Ticking the box stores SAVE_FOR_LATER as the purpose of the line, and unticking clears the
 * purpose to undefined.
 */
function BuyNowUseLater({ line, cart }: Edited) {
  const { t } = useTranslation();
  const { onActiveCartItemUpdated } = useCheckoutActions();
  const hasCustomer = Boolean(cart.customer?.customerId);
  const isLater = line.purposeId === ITEM_PURPOSE.SAVE_FOR_LATER;
  // Without a customer the box can be unticked but not ticked. A package line is locked in either
  // case, since purposeId holds one value and a tick would overwrite PACKAGE.
  return (
    <Checkbox
      isSelected={isLater}
      // After the customer was taken off, it can still be taken back.
      isDisabled={(!hasCustomer && !isLater) || line.purposeId === ITEM_PURPOSE.PACKAGE}
      description={
        !hasCustomer && (
          <Text $preset="subtitle">
            <i>{t("NoCustomerSelected")}</i>
          </Text>
        )
      }
      onChange={(isKept) =>
        onActiveCartItemUpdated({ purposeId: isKept ? ITEM_PURPOSE.SAVE_FOR_LATER : undefined })
      }
    >
      {t("BuyNowUseLater")}
    </Checkbox>
  );
}
