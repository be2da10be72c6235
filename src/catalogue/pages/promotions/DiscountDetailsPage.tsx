/*
 * Sets up the page on which a discount is created, changed or copied. EDITOR joins the discount
 * list and its routes to the offer rules from offerForms, and the shared record page works from
 * that. The offer cards also serve vouchers, so they are told by kind which of the two they stand
 * for.
 */
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { Discount } from "../../../../contracts/records/Voucher.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { DISCOUNT_LIST } from "../../records/useDiscounts.ts";
import { BranchesCard } from "../details/BranchesCard.tsx";
import { type CatalogueEditor, CatalogueRecordPage } from "../details/CatalogueRecordPage.tsx";
import styles from "../details/editors.module.css";
import { nameCopy } from "../details/nameCopy.ts";
import { StatusTabs } from "../details/StatusTabs.tsx";
import { OfferCard } from "./offer/OfferCard.tsx";
import { OfferConditionsCard } from "./offer/OfferConditionsCard.tsx";
import { OfferDisplayCard } from "./offer/OfferDisplayCard.tsx";
import { OfferGeneralCard } from "./offer/OfferGeneralCard.tsx";
import {
  completeOffer,
  DEFAULT_DISCOUNT,
  discountFormSchema,
  OFFER_FIELD_NAMES,
  OFFER_JOINS,
} from "./offer/offerForms.ts";

/**
 * The schema and defaults are the discount's own, while the joins, field names and completion come
 * from the shared offer rules, so a change to those reaches the voucher editor too.
 */
const EDITOR: CatalogueEditor<Discount> = {
  list: DISCOUNT_LIST,
  type: CATALOGUE_TYPE.DISCOUNT,
  createRoute: ROUTES.CATALOGUES_DISCOUNTS_CREATE,
  detailsRoute: ROUTES.CATALOGUES_DISCOUNTS_DETAILS,
  i18nName: "Discount",
  i18nList: "Discounts",
  i18nCreate: "CreateDiscount",
  defaults: DEFAULT_DISCOUNT,
  copy: nameCopy,
  complete: completeOffer,
  form: {
    schema: discountFormSchema,
    joins: OFFER_JOINS,
    fieldNames: OFFER_FIELD_NAMES,
    pictures: { image: { purpose: "DiscountImage", addressField: "imageUrl" } },
    keepsFieldsOpen: true,
  },
};

export function DiscountDetailsPage() {
  const { isLargeScreen } = useTessaroScreenBreakpoint();
  // One element is made and placed in one of two columns: between the conditions and the display
  // card on smaller screens, at the top of the second column on large ones. The two conditions
  // must stay opposites, or the card would appear twice or not at all. Crossing the breakpoint
  // changes its parent, so React mounts it anew and state held inside the card is lost.
  const offer = <OfferCard kind="discount" />;
  return (
    <CatalogueRecordPage editor={EDITOR}>
      <StatusTabs />
      <OfferGeneralCard kind="discount" />
      <div className={styles.cards}>
        <div className={styles.cardColumn}>
          <OfferConditionsCard kind="discount" />
          {!isLargeScreen && offer}
          <OfferDisplayCard />
        </div>
        <div className={styles.cardColumn}>
          {isLargeScreen && offer}
          <BranchesCard />
        </div>
      </div>
    </CatalogueRecordPage>
  );
}
