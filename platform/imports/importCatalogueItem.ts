import { ALL_BRANCHES, PRICE_STRATEGY, VALUE_TYPE } from "../../contracts/catalogue.ts";
import { TAG_PURPOSE } from "../../contracts/customers.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { CatalogueItem } from "../../contracts/records/CatalogueItem.ts";
import type { CataloguePackage } from "../../contracts/records/CataloguePackage.ts";
import type { Product } from "../../contracts/records/Product.ts";
import type { Service } from "../../contracts/records/Service.ts";
import { putItem } from "../services/catalogueShelves.ts";
import { requireLevel, requireMember } from "../services/rights.ts";
import { shelfOf } from "../shelfOf.ts";
import type { ImportDesk, ReadValue } from "./ImportDesk.ts";
import { currencyOf, readCount, readPrice, readStatus, readTags, readText } from "./readValues.ts";

type ItemField = "reference" | "name" | "description" | "status" | "price" | "tags";
export type ServiceField = ItemField | "slotsPerBooking" | "durationInMins";
export type ProductField =
  ItemField | "productBrand" | "productCategory" | "description2" | "stk_totalAmount";
export type PackageField = ItemField;

const HOUR = 60;

export function importService(desk: ImportDesk, read: ReadValue<ServiceField>): void {
  const minutes = readCount(read("durationInMins"), "duration") || HOUR;
  const service: Service = {
    serviceId: "create",
    slotsPerBooking: readCount(read("slotsPerBooking"), "number of slots") || 1,
    duration: `PT${minutes}M`,
    ...describePrice(desk, read),
    ...readItem(desk, read),
    visibleOnline: false,
    dependsOnBranch: true,
    discountType: VALUE_TYPE.Percentage,
  };
  putItem(toCall(desk), shelfOf(desk.store, "services"), "serviceId", service);
}

export function importProduct(desk: ImportDesk, read: ReadValue<ProductField>): void {
  const product: Product = {
    productId: "create",
    stk_totalAmount: readCount(read("stk_totalAmount"), "live count"),
    productBrand: read("productBrand"),
    productCategory: read("productCategory"),
    description2: read("description2"),
    ...describePrice(desk, read),
    ...readItem(desk, read),
    discountType: VALUE_TYPE.Percentage,
    productHistory: [],
  };
  putItem(toCall(desk), shelfOf(desk.store, "products"), "productId", product);
}

/** What is in them cannot be told by a row, so somebody has to add it. */
export function importPackage(desk: ImportDesk, read: ReadValue<PackageField>): void {
  const { price } = describePrice(desk, read);
  const bundle: CataloguePackage = {
    packageId: "create",
    type: "bundle",
    hasExpiryDate: true,
    validityDuration: "never",
    priceStrategy: PRICE_STRATEGY.fixed,
    price_amount: price.amount,
    price_currency: price.currency,
    ...readItem(desk, read),
    items: [],
  };
  putItem(toCall(desk), shelfOf(desk.store, "packages"), "packageId", bundle);
}

function describePrice(desk: ImportDesk, read: ReadValue<ItemField>) {
  const currency = currencyOf(desk);
  return {
    priceStrategy: PRICE_STRATEGY.fixed,
    price: { amount: readPrice(read("price"), currency), currency },
  };
}

/** The tags come last: they are made where they are missing, and a refused row must leave nothing behind. */
function readItem(desk: ImportDesk, read: ReadValue<ItemField>): CatalogueItem {
  requireLevel(requireMember(desk.caller, desk.businessId), "catalogues", PERMISSION_LEVEL.EDIT);
  const name = readText(read("name"), "name");
  const status = readStatus(read("status"));
  const tagsFull = readTags(desk, read("tags"), TAG_PURPOSE.CATALOGUES);
  return {
    name,
    status,
    reference: read("reference"),
    description: read("description"),
    tags: tagsFull.map(({ tagId }) => tagId),
    tagsFull,
    availBranches: [ALL_BRANCHES],
  };
}

const toCall = ({ businessId, caller, now }: ImportDesk) => ({ params: { businessId }, caller, now });
