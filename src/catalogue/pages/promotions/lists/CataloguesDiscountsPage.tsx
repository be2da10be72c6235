/*
 * Sets up the discount list: a single record holds the list's source, addresses, texts, columns
 * and cards, and the shared CatalogueListPage draws the page from it. Columns come from the
 * builder that vouchers use too.
 */
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { Discount } from "../../../../../contracts/records/Voucher.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { DISCOUNT_LIST } from "../../../records/useDiscounts.ts";
import type { CatalogueList } from "../../list/CatalogueList.ts";
import { CatalogueListPage } from "../../list/CatalogueListPage.tsx";
import { buildOfferColumns } from "./buildOfferColumns.ts";
import { OfferListCard } from "./OfferListCard.tsx";

/**
 * DISCOUNTS may be declared further down because it is read when the page renders, after the
 * module has finished loading.
 */
export const CataloguesDiscountsPage = () => <CatalogueListPage kind={DISCOUNTS} />;

const DISCOUNTS: CatalogueList<Discount> = {
  held: DISCOUNT_LIST,
  type: CATALOGUE_TYPE.DISCOUNT,
  href: ROUTES.CATALOGUES_DISCOUNTS,
  createHref: ROUTES.CATALOGUES_DISCOUNTS_CREATE,
  tableId: "tessaro-catalogues-discounts",
  iconName: "discount",
  i18nTitle: "Discounts",
  i18nOne: "Discount",
  i18nMany: "discounts",
  i18nSearch: "SearchDiscounts...",
  // The noun is translated first and then put into the translated sentence as its field.
  nameCreation: (t) => t("CreateFieldd", { field: t("discount") }),
  buildColumns: (tools) => buildOfferColumns(tools, "discount"),
  // hasTypeIcon gives each card the icon and colour of its discount type; the voucher list leaves
  // it out.
  renderCard: (offer, options) => <OfferListCard offer={offer} options={options} hasTypeIcon />,
};
