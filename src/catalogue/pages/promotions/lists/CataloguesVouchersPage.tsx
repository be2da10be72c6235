/*
 * Sets up the voucher list: one record names the list's source, its addresses and texts, and the
 * shared CatalogueListPage draws the page from it. Columns and cards are those of discounts, told
 * apart by the icon name and the card's options.
 */
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { Voucher } from "../../../../../contracts/records/Voucher.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { VOUCHER_LIST } from "../../../records/useVouchers.ts";
import type { CatalogueList } from "../../list/CatalogueList.ts";
import { CatalogueListPage } from "../../list/CatalogueListPage.tsx";
import { buildOfferColumns } from "./buildOfferColumns.ts";
import { OfferListCard } from "./OfferListCard.tsx";

/**
 * VOUCHERS is looked up at render time, so its later declaration does no harm.
 */
export const CataloguesVouchersPage = () => <CatalogueListPage kind={VOUCHERS} />;

const VOUCHERS: CatalogueList<Voucher> = {
  held: VOUCHER_LIST,
  type: CATALOGUE_TYPE.VOUCHER,
  href: ROUTES.CATALOGUES_VOUCHERS,
  createHref: ROUTES.CATALOGUES_VOUCHERS_CREATE,
  tableId: "tessaro-catalogues-vouchers",
  iconName: "voucher",
  i18nTitle: "Vouchers",
  i18nOne: "Voucher",
  i18nMany: "vouchers",
  i18nSearch: "SearchVouchers...",
  nameCreation: (t) => t("CreateFieldd", { field: t("voucher") }),
  buildColumns: (tools) => buildOfferColumns(tools, "voucher"),
  // Without hasTypeIcon the card falls back to the general category icon, though the type's label
  // still shows.
  renderCard: (offer, options) => <OfferListCard offer={offer} options={options} />,
};
