import { memo } from "react";
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import type { MenuItemInput } from "../../records/cart/MenuItemInput.ts";
import { countInCart } from "../../records/cartListing.ts";
import type { MenuEntry, MenuKind, MenuRecords } from "../../records/menuEntries.ts";
import {
  getPackagePriceLabel,
  getProductPriceLabel,
  getServicePriceLabel,
  type PriceTexts,
} from "../../records/priceLabels.ts";
import { DefaultTile } from "../../widgets/DefaultTile.tsx";
import { PriceLabel } from "../../widgets/PriceLabel.tsx";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";

interface TileDescription {
  input: Omit<MenuItemInput, "classification">;
  imageUrl: string | undefined;
  /** An offer shows its type instead. */
  price?: PriceTexts;
  offerType?: MenuRecords["Discount"]["type"];
  variantCount?: number;
}

const DESCRIBE: { [Kind in MenuKind]: (record: MenuRecords[Kind], currency: string) => TileDescription } = {
  Service: (service, currency) => ({
    input: { service },
    imageUrl: service.imageUrls?.[0],
    price: getServicePriceLabel(service, currency),
    variantCount: service.variants?.length,
  }),
  Product: (product, currency) => ({
    input: { product },
    imageUrl: product.imageUrls?.[0],
    price: getProductPriceLabel(product, currency),
    variantCount: product.variants?.length,
  }),
  Package: (orvellaPackage, currency) => ({
    input: { orvellaPackage },
    imageUrl: orvellaPackage.imageUrls?.[0],
    price: getPackagePriceLabel(orvellaPackage, currency),
  }),
  Discount: (discount) => ({ input: { discount }, imageUrl: discount.imageUrl, offerType: discount.type }),
  Voucher: (voucher) => ({ input: { voucher }, imageUrl: voucher.imageUrl, offerType: voucher.type }),
};

const describe = <Kind extends MenuKind>(type: Kind, record: MenuRecords[Kind], currency: string) =>
  DESCRIBE[type](record, currency);

/** What is sold of these goes into a customer's account. */
export const needsCustomer = (kind: MenuKind) =>
  kind === CATALOGUE_TYPE.PACKAGE || kind === CATALOGUE_TYPE.VOUCHER;

export interface MenuTileProps extends MenuEntry {
  mode: "text" | "image";
}

/** Drawn again only when its own count changes. */
export const MenuTile = memo(function MenuTile({ type, id, record, mode }: MenuTileProps) {
  const { t } = useTranslation();
  const actions = useCheckoutActions();
  const count = useCheckoutStore((state) => countInCart(state.currentCart, type, id));
  const isDisabled = useCheckoutStore(
    (state) => needsCustomer(type) && !state.currentCart.customer?.customerId,
  );
  const { input, imageUrl, price, offerType, variantCount } = describe(type, record, useBusinessCurrency());
  const openVariants = () =>
    type === CATALOGUE_TYPE.SERVICE ? actions.onVariantModalOpen(id) : actions.onProductVariantModalOpen(id);
  const sold = { classification: type, ...input };
  return (
    <DefaultTile
      mode={mode}
      title={record.name}
      subtitle={price ? <PriceLabel {...price} /> : offerType && t(offerType)}
      color={record.colorCode}
      imageUrl={imageUrl}
      count={count}
      variantIndicatorCount={variantCount}
      isDisabled={isDisabled}
      iconName={price ? "quickEdit" : "expand"}
      onClick={variantCount ? openVariants : () => actions.onMenuItemClicked(sold)}
      onQuickActionClicked={variantCount ? openVariants : () => actions.onMenuItemEditActionClicked(sold)}
    />
  );
});
