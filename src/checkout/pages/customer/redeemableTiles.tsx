// What a customer holds, as tiles. Each counts what the cart redeems already, so that no more can be taken.
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import {
  type CustomerCredit,
  type CustomerVoucher,
  MISC_CREDIT_ID,
} from "../../../../contracts/records/Redeemables.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { listEndBadges, writeRemainder } from "../../../customers/records/redeemables/redeemableFacts.ts";
import {
  findHindrance,
  isRedeemableExpired,
} from "../../../customers/records/redeemables/redeemableValidity.ts";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { countRedeemedUnits, type ExpandedPackageItem } from "../../records/packageItems.ts";
import { DefaultTile } from "../../widgets/DefaultTile.tsx";
import { useCheckoutActions, useCheckoutContext, useCheckoutStore } from "../store/useCheckoutStore.ts";

/** The colour and the badges of a package, and a footer that says when it expired. */
function usePackageLooks(credit: CustomerCredit, whatIsLeft: string) {
  // The caller supplies the text for what is left, since an item counts units while a credit
  // package counts money. The expiry date is added to that text only once the package has expired.
  const { t } = useTranslation();
  const { formatTime, timeZone } = useTimeZone();
  const isExpired = isRedeemableExpired(credit, timeZone);
  const date = formatTime({ timestamp: credit.expiredAt, format: DATE_FORMAT.LEGACY_DATE });
  return {
    color: credit.colorCode,
    statusBadges: listEndBadges(credit, timeZone),
    footer: isExpired ? `${whatIsLeft} • ${t("ExpiredAt")} ${date}` : whatIsLeft,
  };
}

interface PackageItemTileProps {
  entry: ExpandedPackageItem;
  /** Draws on this very package, not on whichever holds the item. */
  isPackageSpecific?: boolean;
}

/**
 * Used in two places: the bundles panel leaves the package open, while the view of a single
 * package pins it. The pin affects both the count of units in the cart and the redemption itself.
 */
export function PackageItemTile({ entry, isPackageSpecific = false }: PackageItemTileProps) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const { onMenuItemClicked } = useCheckoutActions();
  const { getServiceById, getProductById } = useCheckoutContext();
  const item = entry.selectedItem;
  // The same value goes into the count and into the click below. If they differed, the tile could
  // count units from one package while redeeming from another.
  const redeemPackageId = isPackageSpecific ? entry.customerCreditId : undefined;
  const inCart = useCheckoutStore((state) =>
    countRedeemedUnits(state.currentCart.items, item, redeemPackageId),
  );
  // The held count doesn't yet reflect the open cart, so its units are taken off here. With 5 held
  // and 2 in the cart, 3 are available, and with an original count of 10 the footer is given 3 and
  // 10.
  const available = item.count - inCart;
  const looks = usePackageLooks(entry, t("xOutOfYAvailablee", { x: available, y: item.ori_count }));

  function redeem() {
    // The tile is not disabled when nothing is left, so this check is what stops a further click
    // from adding a unit.
    if (available <= 0) return;
    // An item without a type is treated as a service, and that default also goes on to the cart as
    // the classification.
    const { id, type = CATALOGUE_TYPE.SERVICE, variantId, variantName } = item;
    // At most one of the two lookups runs, depending on the type. A false or empty result is
    // turned into undefined, so the action gets either a record or nothing.
    const service = (type === CATALOGUE_TYPE.SERVICE && getServiceById(id)) || undefined;
    const product = (type === CATALOGUE_TYPE.PRODUCT && getProductById(id)) || undefined;
    const price = { amount: item.unit_p_amount ?? 0, currency: item.unit_p_curr ?? currency };
    const variant = variantId
      ? (service?.variants?.find((one) => one.id === variantId) ?? {
          id: variantId,
          name: variantName,
          price,
        })
      : undefined;
    onMenuItemClicked({
      classification: type,
      service,
      product,
      redeemableCreditItem: item,
      redeemPackageId,
      option: { packageRedeem: true, variant },
    });
  }

  return (
    <DefaultTile {...looks} title={item.name} subtitle={item.variantName} count={inCart} onClick={redeem} />
  );
}

/** A bundle counts its items, and a credit package its money. */
export function HeldPackageTile({ credit }: { credit: CustomerCredit }) {
  // A click here only focuses the package and puts nothing in the cart. Items are redeemed from
  // the tiles that handle single items.
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const currency = useBusinessCurrency();
  const { onCustomerDetailsPackageFocused } = useCheckoutActions();
  const isMisc = credit.customerCreditId === MISC_CREDIT_ID;
  const date = formatTime({ timestamp: credit.purchasedAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME_3 });
  return (
    <DefaultTile
      {...usePackageLooks(credit, writeRemainder(credit, t, currency))}
      title={isMisc ? t("Misc") : credit.packageName}
      subtitle={!isMisc && t("PurchasedAtt", { date })}
      onClick={() => onCustomerDetailsPackageFocused(credit)}
    />
  );
}

export function CustomerVoucherTile({ held }: { held: CustomerVoucher }) {
  const { t } = useTranslation();
  const { onMenuItemClicked } = useCheckoutActions();
  // Vouchers are counted among the cart's discount programs and not among its items, one unit for
  // each program that carries this voucher's id.
  const inCart = useCheckoutStore(
    ({ currentCart: { discountPrograms = [] } }) =>
      discountPrograms.filter(({ voucher }) => voucher?.customerVoucherId === held.customerVoucherId).length,
  );
  // A missing count is treated as zero, which disables the tile. With 3 held and 1 applied, 2
  // remain.
  const available = (held.count ?? 0) - inCart;
  // Yields a translation key or undefined. A hindrance disables the tile even when units are left,
  // and its text takes the subtitle's place so that staff can see why.
  const hindrance = findHindrance(held, useTimeZone().timeZone);
  return (
    <DefaultTile
      title={held.voucher?.name}
      subtitle={
        hindrance && (
          <InlineText $preset="subtitle" $colorTheme="danger">
            <i>{t(hindrance)}</i>
          </InlineText>
        )
      }
      color={held.voucher?.colorCode}
      count={inCart}
      footer={t("xOutOfYAvailablee", { x: available, y: held.ori_count ?? 0 })}
      isDisabled={available <= 0 || hindrance !== undefined}
      onClick={() =>
        onMenuItemClicked({
          classification: CATALOGUE_TYPE.VOUCHER,
          redeemableVoucherItem: held,
          option: { voucherRedeem: true },
        })
      }
    />
  );
}
