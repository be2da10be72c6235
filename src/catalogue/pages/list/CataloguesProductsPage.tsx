/*
 * Lists the products through the shared list page, adding brand, category, stock and a second
 * description to the common columns. Most of the work is in the constant; what it leaves out, such
 * as an export form, is filled in by `toColumns`.
 */
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { Product } from "../../../../contracts/records/Product.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildDataMigrationUploadLink } from "../../../core/addresses/recordLinks.ts";
import { PRODUCT_LIST } from "../../records/useProducts.ts";
import type { CatalogueList } from "./CatalogueList.ts";
import { CatalogueListPage } from "./CatalogueListPage.tsx";
import {
  colorColumn,
  descriptionColumn,
  hasPrice,
  itemPriceColumn,
  joinLabels,
  nameColumn,
  referenceColumn,
  statusColumn,
  tagsColumn,
  toColumns,
  writeItemPrice,
} from "./catalogueColumns.tsx";
import { ItemCard } from "./ItemCard.tsx";

export const CataloguesProductsPage = () => <CatalogueListPage kind={PRODUCTS} />;

const PRODUCTS: CatalogueList<Product> = {
  held: PRODUCT_LIST,
  type: CATALOGUE_TYPE.PRODUCT,
  href: ROUTES.CATALOGUES_PRODUCTS,
  createHref: ROUTES.CATALOGUES_PRODUCTS_CREATE,
  bulkUploadHref: buildDataMigrationUploadLink("generic", "products"),
  tableId: "tessaro-catalogues-products",
  iconName: "product",
  i18nTitle: "Products",
  i18nOne: "Product",
  i18nMany: "products",
  i18nSearch: "SearchProducts...",
  nameCreation: (t) => t("CreateNewProduct"),
  // This order is also that of the exported file. The second description reuses the first one's
  // column under its own id, since ids tell columns apart.
  buildColumns: (tools) =>
    toColumns(tools, [
      referenceColumn(tools),
      nameColumn(tools, "product"),
      { id: "productBrand", i18nHeader: "Brand", iconName: "tag", read: (product) => product.productBrand },
      {
        id: "productCategory",
        i18nHeader: "Category",
        iconName: "stack",
        read: (product) => product.productCategory,
      },
      itemPriceColumn(tools),
      {
        id: "stk_totalAmount",
        i18nHeader: "StockCount",
        iconName: "stack",
        read: (product) => product.stk_totalAmount,
        // Only the screen turns an unknown stock into 0. The file falls back to `read` and gets
        // "-", while a known 0 is written as 0.
        cell: ({ item }) => item.stk_totalAmount ?? 0,
      },
      descriptionColumn(),
      {
        ...descriptionColumn((product: Product) => product.description2),
        id: "description2",
        i18nHeader: "Description2",
      },
      statusColumn(),
      {
        ...tagsColumn((product: Product) => product.tagsFull),
        // `??` catches missing tags only. An empty list joins to an empty text and leaves its
        // field in the file blank.
        exportCell: (product) => joinLabels(product.tagsFull) ?? "-",
      },
      colorColumn(),
    ]),
  // `hasPrice` comes first because `writeItemPrice` would write an amount of 0 for a product
  // without a price. The stock is passed as it is, so 0 shows and an unknown stock leaves no fact.
  renderCard: (product, options, tools) => (
    <ItemCard
      item={product}
      options={options}
      facts={[
        ["price", "balance", hasPrice(product) && writeItemPrice(tools, product)],
        ["productCategory", "category", product.productCategory],
        ["productBrand", "tag", product.productBrand],
        ["stk_totalAmount", "product", product.stk_totalAmount],
      ]}
    />
  ),
};
