/*
 * Fills the editor dialog with the discount or voucher held in the store's activeDiscountItem and
 * closes it by setting the active modal to null. The same dialog serves two cases, told apart by
 * the active modal: a discount about to be added, and an entry already in the cart, which can also
 * be removed. The chosen tab is local state, while the entry and its changes go through the
 * checkout store. The title links to the record's own page when the entry carries enough ids to
 * build one.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { DiscountProgramEntry } from "../../../../contracts/records/CheckoutCart.ts";
import { buildCatalogueDetailsLink } from "../../../core/addresses/catalogueLinks.ts";
import { buildCustomerRedeemableDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { DISCOUNT_ITEM_TAB, type EditorTab, VOUCHER_ITEM_TAB } from "../../records/lineEditing.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { EditorDialog } from "./EditorDialog.tsx";
import { OfferView } from "./OfferView.tsx";

/** Shows a discount or a customer's voucher, and adds it to the cart or takes it out. */
export function DiscountItemEditor() {
  const { t } = useTranslation();
  const actions = useCheckoutActions();
  const entry = useCheckoutStore((state) => state.activeDiscountItem);
  const isNew = useCheckoutStore((state) => state.activeModal === "add-discount-item");
  const [tab, setTab] = useState<EditorTab>(DISCOUNT_ITEM_TAB.offers);
  // Has to stay below the hooks: React needs the same hooks in the same order on each render, with
  // or without an entry.
  if (!entry) return null;
  const { discount, voucher, cartItemId } = entry;
  // The voucher's record wins over the discount, and the discount also steps in when the voucher
  // wrapper holds no record.
  const offer = voucher?.voucher ?? discount;

  function remove() {
    actions.onDiscountItemRemoved(cartItemId);
    actions.onActiveModalUpdated(null);
  }

  function confirm() {
    // An entry that is already in the cart has nothing to write back, so Save then just closes the
    // dialog.
    if (isNew) actions.onMenuItemClicked({ classification: CATALOGUE_TYPE.DISCOUNT, discount });
    actions.onActiveModalUpdated(null);
  }

  return (
    <EditorDialog
      title={offer?.name || "-"}
      href={findPage(entry)}
      tabs={Object.values(voucher ? VOUCHER_ITEM_TAB : DISCOUNT_ITEM_TAB)}
      tab={tab}
      onTabSelected={setTab}
      buttons={
        <>
          {!isNew && (
            <Button $color="danger" iconName="delete" onPress={remove}>
              {t("Remove")}
            </Button>
          )}
          <SolidButton $color="brand" iconName="save" onPress={confirm}>
            {t(isNew ? "AddToCart" : "Save")}
          </SolidButton>
        </>
      }
    >
      <OfferView tab={tab} offer={offer} held={voucher} />
    </EditorDialog>
  );
}

function findPage({ discount, voucher }: DiscountProgramEntry): string | undefined {
  // The customer's page needs both ids. With one of them missing, the link falls back to the
  // catalogue page below.
  if (voucher?.customerVoucherId && voucher.customerId) {
    const { customerId, customerVoucherId: voucherId } = voucher;
    return buildCustomerRedeemableDetailsLink({ customerId, redeemablesType: "vouchers", voucherId });
  }
  // Without an id the result is falsy, and EditorDialog then shows the title as plain text instead
  // of a link.
  const id = voucher?.voucher?.voucherId ?? discount?.discountId;
  return (
    id && buildCatalogueDetailsLink({ type: voucher ? CATALOGUE_TYPE.VOUCHER : CATALOGUE_TYPE.DISCOUNT, id })
  );
}
