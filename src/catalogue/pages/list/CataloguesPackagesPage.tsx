/*
 * Lists the packages: a constant describes their columns, cards and addresses, and the component
 * hands it to the shared list page. Table and card draw on the same helpers for the badge and the
 * price, so the two agree on how a package is classed and what it costs.
 */
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { CataloguePackage } from "../../../../contracts/records/CataloguePackage.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { PACKAGE_LIST } from "../../records/usePackages.ts";
import type { CatalogueList, ListTools } from "./CatalogueList.ts";
import { CatalogueListPage } from "./CatalogueListPage.tsx";
import {
  colorColumn,
  descriptionColumn,
  measureDuration,
  nameColumn,
  nameStrategy,
  priceColumn,
  referenceColumn,
  statusColumn,
  strategyColumn,
  tagsColumn,
  toColumns,
  writeDuration,
  writePrice,
} from "./catalogueColumns.tsx";
import { ItemCard } from "./ItemCard.tsx";

/**
 * `PACKAGES` stands further down, which works because it is read at render time, after the module
 * has run.
 */
export const CataloguesPackagesPage = () => <CatalogueListPage kind={PACKAGES} />;

/**
 * Anything other than "credit" counts as a bundle, a missing type included.
 */
const badgeOf = ({ type }: CataloguePackage) =>
  type === "credit"
    ? ({ size: "small", preset: "information", i18nLabel: "CreditPackage" } as const)
    : ({ size: "small", preset: "neutral", i18nLabel: "BundlePackage" } as const);

/**
 * Brings two flat fields into the shape that `writePrice` takes. The currency given here counts
 * only when the business has none.
 */
const priceOf = ({ price_amount, price_currency }: CataloguePackage) => ({
  amount: price_amount,
  currency: price_currency,
});

/**
 * An amount is added only to a fixed strategy with a number, as in "Fixed · RM 799.00"; 0 is a
 * number too. Otherwise the strategy stands alone.
 */
function describePrice(offered: CataloguePackage, tools: ListTools<CataloguePackage>) {
  const strategy = nameStrategy(tools, offered.priceStrategy);
  const hasAmount = offered.priceStrategy === "fixed" && typeof offered.price_amount === "number";
  return hasAmount ? `${strategy} · ${writePrice(tools, priceOf(offered))}` : strategy;
}

const PACKAGES: CatalogueList<CataloguePackage> = {
  held: PACKAGE_LIST,
  type: CATALOGUE_TYPE.PACKAGE,
  href: ROUTES.CATALOGUES_PACKAGES,
  createHref: ROUTES.CATALOGUES_PACKAGES_CREATE,
  tableId: "tessaro-catalogues-packages",
  storeVersion: 3,
  iconName: "package",
  i18nTitle: "Packages",
  i18nOne: "Package",
  i18nMany: "packages",
  i18nSearch: "SearchPackages...",
  nameCreation: (t) => t("CreateNewPackage"),
  buildColumns: (tools) =>
    toColumns(tools, [
      referenceColumn(tools),
      nameColumn(tools, "package"),
      {
        id: "packageType",
        i18nHeader: "Type",
        iconName: "package",
        // The translated label, so sorting follows the language of the reader.
        read: (offered) => tools.t(badgeOf(offered).i18nLabel),
        cell: ({ item }) => <Badge {...badgeOf(item)} />,
      },
      descriptionColumn(),
      statusColumn(),
      tagsColumn((offered) => offered.tagsFull),
      {
        id: "validityDuration",
        i18nHeader: "ValidityDuration",
        iconName: "duration",
        // Sorted as seconds: "P6M" counts as 180 days, which is 15552000. The cell writes a text
        // and the file gets the stored form.
        read: (offered) => measureDuration(offered.validityDuration),
        cell: ({ item }) => writeDuration(tools, item.validityDuration),
        exportCell: (offered) => offered.validityDuration || "-",
      },
      colorColumn(),
      strategyColumn(tools),
      priceColumn(tools, priceOf),
    ]),
  // The check on `priceStrategy` matters: without it `describePrice` would return "-", which is a
  // text, and the card would show it as a fact.
  renderCard: (offered, options, tools) => (
    <ItemCard
      item={offered}
      options={options}
      facts={[
        ["packageType", "package", <Badge key="kind" {...badgeOf(offered)} />],
        ["priceStrategy", "strategy", offered.priceStrategy && describePrice(offered, tools)],
        [
          "validityDuration",
          "duration",
          offered.validityDuration && writeDuration(tools, offered.validityDuration),
        ],
      ]}
    />
  ),
};
