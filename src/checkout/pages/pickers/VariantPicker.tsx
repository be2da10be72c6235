/*
 * Lets the cashier pick a variant of the product or service whose id the store holds. The id is
 * resolved through the checkout context into a sold object, which supplies the tiles and is sent
 * back to the store with the chosen variant. The counts on the tiles come from the current cart,
 * so they follow it while the dialog is open.
 */
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { countInCart } from "../../records/cartListing.ts";
import { getVariantPriceLabel } from "../../records/priceLabels.ts";
import { DefaultTile } from "../../widgets/DefaultTile.tsx";
import { PriceLabel } from "../../widgets/PriceLabel.tsx";
import { TileGroup } from "../../widgets/TileGroup.tsx";
import { CheckoutDialog } from "../CheckoutDialog.tsx";
import { useCheckoutActions, useCheckoutContext, useCheckoutStore } from "../store/useCheckoutStore.ts";

export function VariantPicker() {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const actions = useCheckoutActions();
  const { getServiceById, getProductById } = useCheckoutContext();
  const cart = useCheckoutStore((state) => state.currentCart);
  const productId = useCheckoutStore((state) => state.variantModalProductId);
  const serviceId = useCheckoutStore((state) => state.variantModalServiceId);
  // A product id takes precedence over a service id. The classification travels with the record,
  // since the cart count and the click actions need to know which kind is sold.
  const sold = productId
    ? { classification: CATALOGUE_TYPE.PRODUCT, product: getProductById(productId) ?? undefined }
    : { classification: CATALOGUE_TYPE.SERVICE, service: getServiceById(serviceId) ?? undefined };
  // Undefined when the lookup finds nothing; the dialog then shows its general title and no tiles.
  const item = sold.product ?? sold.service;
  // Products and services have separate close actions, so this must test the same id that decided
  // what is shown.
  const close = () => (productId ? actions.onProductVariantModalClose() : actions.onVariantModalClose());

  return (
    <CheckoutDialog header={item?.name || t("SelectVariant")} drawerHeight={0.7} onClose={close}>
      <TileGroup>
        {item?.variants?.map((variant) => (
          <DefaultTile
            key={variant.id}
            title={variant.name}
            subtitle={<PriceLabel {...getVariantPriceLabel(item, variant, currency)} />}
            color={item.colorCode}
            count={countInCart(cart, sold.classification, productId ?? serviceId ?? "", variant.id)}
            onClick={() => {
              // A plain click adds the variant and closes the dialog. The quick action passes the
              // same data to the edit action and does not call close here.
              actions.onMenuItemClicked({ ...sold, option: { variant } });
              close();
            }}
            onQuickActionClicked={() => actions.onMenuItemEditActionClicked({ ...sold, option: { variant } })}
          />
        ))}
      </TileGroup>
    </CheckoutDialog>
  );
}
