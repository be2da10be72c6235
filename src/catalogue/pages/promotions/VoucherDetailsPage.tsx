/*
 * Sets up the page on which a voucher is created, changed or copied. EDITOR joins the voucher list
 * and its routes to the offer rules shared with discounts, and the component adds what a voucher
 * has beyond them: a validity card and an expiry switch among the branches.
 */
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { Voucher } from "../../../../contracts/records/Voucher.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { ToggleRow } from "../../../design-system/choices/ToggleRow.tsx";
import { MasonryLayout } from "../../../design-system/display/layouts/MasonryLayout.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { VOUCHER_LIST } from "../../records/useVouchers.ts";
import { BranchesCard } from "../details/BranchesCard.tsx";
import { type CatalogueEditor, CatalogueRecordPage } from "../details/CatalogueRecordPage.tsx";
import { nameCopy } from "../details/nameCopy.ts";
import { StatusTabs } from "../details/StatusTabs.tsx";
import { OfferCard } from "./offer/OfferCard.tsx";
import { OfferConditionsCard } from "./offer/OfferConditionsCard.tsx";
import { OfferDisplayCard } from "./offer/OfferDisplayCard.tsx";
import { OfferGeneralCard } from "./offer/OfferGeneralCard.tsx";
import {
  completeOffer,
  DEFAULT_VOUCHER,
  OFFER_FIELD_NAMES,
  OFFER_JOINS,
  voucherFormSchema,
} from "./offer/offerForms.ts";
import { VoucherValidityCard } from "./offer/VoucherValidityCard.tsx";

/**
 * In contrast to the discount editor, revalidatesOnBlur is set here. The joins, field names and
 * completion are the same objects that discounts use, so changing them affects both.
 */
const EDITOR: CatalogueEditor<Voucher> = {
  list: VOUCHER_LIST,
  type: CATALOGUE_TYPE.VOUCHER,
  createRoute: ROUTES.CATALOGUES_VOUCHERS_CREATE,
  detailsRoute: ROUTES.CATALOGUES_VOUCHERS_DETAILS,
  i18nName: "Voucher",
  i18nList: "Vouchers",
  i18nCreate: "CreateVoucher",
  defaults: DEFAULT_VOUCHER,
  copy: nameCopy,
  complete: completeOffer,
  form: {
    schema: voucherFormSchema,
    joins: OFFER_JOINS,
    fieldNames: OFFER_FIELD_NAMES,
    pictures: { image: { purpose: "VoucherImage", addressField: "imageUrl" } },
    keepsFieldsOpen: true,
    revalidatesOnBlur: true,
  },
};

/**
 * The four middle cards are direct children of the masonry layout, which arranges them in two
 * columns, so there is no choice by screen width here as there is for discounts.
 */
export function VoucherDetailsPage() {
  return (
    <CatalogueRecordPage editor={EDITOR}>
      <StatusTabs />
      <OfferGeneralCard kind="voucher" />
      <MasonryLayout columns={2}>
        <OfferConditionsCard kind="voucher" />
        <OfferCard kind="voucher" />
        <VoucherValidityCard />
        <OfferDisplayCard />
      </MasonryLayout>
      <BranchesCard>
        <ExpirySwitch />
      </BranchesCard>
    </CatalogueRecordPage>
  );
}

/**
 * The field hook is called in a child of the record page. VoucherDetailsPage renders that page and
 * so stands outside it.
 */
function ExpirySwitch() {
  const { t } = useTranslation();
  const { value, onChange } = useField<Voucher, "hasExpiryDate">("hasExpiryDate");
  // A voucher with no value here shows the switch as on, while a stored false stays off. The
  // fallback is for display: this component passes nothing to the field until the switch is used.
  return <ToggleRow label={t("HasExpiryDate")} isSelected={value ?? true} onChange={onChange} />;
}
