/*
 * Turns rows into services, products and packages of the catalogue. Each kind builds its own
 * record from shared pieces, one for the price and one for the common fields, and passes it to
 * addItem. That compares it with what the shelf holds, makes its tags and stores it. A bad cell
 * throws while the record is still being built, so addItem is not reached.
 */
import { ALL_BRANCHES, PRICE_STRATEGY, VALUE_TYPE } from "../../contracts/catalogue.ts";
import { TAG_PURPOSE } from "../../contracts/customers.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { CatalogueItem } from "../../contracts/records/CatalogueItem.ts";
import type { CataloguePackage } from "../../contracts/records/CataloguePackage.ts";
import type { Product } from "../../contracts/records/Product.ts";
import type { Service } from "../../contracts/records/Service.ts";
import { toSeconds } from "../bookings/toSeconds.ts";
import type { Shelf } from "../RecordStore.ts";
import { putItem } from "../services/catalogueShelves.ts";
import { requireLevel, requireMember } from "../services/rights.ts";
import { shelfOf } from "../shelfOf.ts";
import { joinMarks, requireNew } from "./alreadyThere.ts";
import { type ImportDesk, type ReadValue, remember } from "./ImportDesk.ts";
import { currencyOf, readCount, readPrice, readStatus, readTags, readText } from "./readValues.ts";

/**
 * The cells that all three kinds share. The wider unions contain them, so a reader for a service
 * or a product can be passed to readItem, describePrice and addItem as it is.
 */
type ItemField = "reference" | "name" | "description" | "status" | "price" | "tags";
export type ServiceField = ItemField | "slotsPerBooking" | "durationInMins";
export type ProductField =
  ItemField | "productBrand" | "productCategory" | "description2" | "stk_totalAmount";
export type PackageField = ItemField;

const HOUR = 60;

export function importService(desk: ImportDesk, read: ReadValue<ServiceField>): void {
  // A duration of 0 or none at all becomes 60, so the service is stored with "PT60M".
  const minutes = readCount(read("durationInMins"), "duration") || HOUR;
  // The cells are read in the order written here, and the first bad one ends the row: with a wrong
  // price and no name, only the price is reported.
  addItem(desk, read, shelfOf(desk.store, "services"), "serviceId", {
    serviceId: "create",
    slotsPerBooking: readCount(read("slotsPerBooking"), "number of slots") || 1,
    duration: `PT${minutes}M`,
    ...describePrice(desk, read),
    ...readItem(desk, read),
    visibleOnline: false,
    dependsOnBranch: true,
    discountType: VALUE_TYPE.Percentage,
  });
}

export function importProduct(desk: ImportDesk, read: ReadValue<ProductField>): void {
  addItem(desk, read, shelfOf(desk.store, "products"), "productId", {
    productId: "create",
    stk_totalAmount: readCount(read("stk_totalAmount"), "live count"),
    productBrand: read("productBrand"),
    productCategory: read("productCategory"),
    description2: read("description2"),
    ...describePrice(desk, read),
    ...readItem(desk, read),
    discountType: VALUE_TYPE.Percentage,
    productHistory: [],
  });
}

/** What is in them cannot be told by a row, so somebody has to add it. */
export function importPackage(desk: ImportDesk, read: ReadValue<PackageField>): void {
  // A package keeps its price in two flat fields instead of a price object, which is why markItem
  // looks in both places.
  const { price } = describePrice(desk, read);
  addItem(desk, read, shelfOf(desk.store, "packages"), "packageId", {
    packageId: "create",
    type: "bundle",
    hasExpiryDate: true,
    validityDuration: "never",
    priceStrategy: PRICE_STRATEGY.fixed,
    price_amount: price.amount,
    price_currency: price.currency,
    ...readItem(desk, read),
    items: [],
  });
}

function describePrice(desk: ImportDesk, read: ReadValue<ItemField>) {
  const currency = currencyOf(desk);
  return {
    priceStrategy: PRICE_STRATEGY.fixed,
    price: { amount: readPrice(read("price"), currency), currency },
  };
}

function readItem(desk: ImportDesk, read: ReadValue<ItemField>): CatalogueItem {
  // The right to the catalogue is checked here because all three kinds pass through this function
  // before they store anything.
  requireLevel(requireMember(desk.caller, desk.businessId), "catalogues", PERMISSION_LEVEL.EDIT);
  return {
    name: readText(read("name"), "name"),
    status: readStatus(read("status")),
    reference: read("reference"),
    description: read("description"),
    availBranches: [ALL_BRANCHES],
  };
}

/** The tags come last: they are made where they are missing, and a refused row must leave nothing behind. */
function addItem<Item extends CatalogueItem>(
  desk: ImportDesk,
  read: ReadValue<ItemField>,
  shelf: Shelf<Item>,
  idField: keyof Item & string,
  item: Item,
): void {
  // The key does not tell the kinds apart, so one desk must serve one kind of item only. Otherwise
  // products would be compared with the marks of services.
  const known = remember(desk, "known items", () => new Set(shelf.list(desk.businessId).map(markItem)));
  requireNew(known, markItem(item), `"${item.name}"`);
  const tagsFull = readTags(desk, read("tags"), TAG_PURPOSE.CATALOGUES);
  const tags = tagsFull.map(({ tagId }) => tagId);
  // The record carries its tags twice, as ids and in full, and both come from the same list.
  putItem(toCall(desk), shelf, idField, { ...item, tags, tagsFull });
}

/**
 * Two items are the same if all of these agree. An oil with "Large" as its second description goes
 * in beside one without, while "PT90M" and "PT1H30M" come to the same seconds and so to the same
 * mark.
 */
type ItemMarks = CatalogueItem &
  Pick<Service, "price" | "duration"> &
  Pick<Product, "productBrand" | "description2"> &
  Pick<CataloguePackage, "price_amount">;

/** The stock is none of them, for every sale changes it. */
const markItem = (item: ItemMarks): string =>
  joinMarks(
    item.name,
    item.reference,
    item.price?.amount ?? item.price_amount,
    toSeconds(item.duration),
    item.productBrand,
    item.description2,
  );

const toCall = ({ businessId, caller, now }: ImportDesk) => ({ params: { businessId }, caller, now });
