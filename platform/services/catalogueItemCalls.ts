/*
 * Serves the services, products and packages of a catalogue, mostly through the shared helpers
 * that list, put and remove items. Products need more: a save compares the sent stock counts with
 * the stored ones, logs the differences and is refused when it rests on an outdated record.
 * Packages have rules of their own for top-ups and for deletion.
 */
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import type { Product, ProductHistoryChange } from "../../contracts/records/Product.ts";
import type { CatalogueItemCalls } from "../../contracts/services/CatalogueItemCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { listItems, putItem, removeItem } from "./catalogueShelves.ts";
import { deleteOffer } from "./deletedOffers.ts";
import { found } from "./found.ts";
import { requireMember } from "./rights.ts";

export const catalogueItemCalls: ServiceHandlers<CatalogueItemCalls> = {
  "/business/{businessId}/services": { post: (call) => listItems(call, shelfOf(call.store, "services")) },
  "/business/{businessId}/services/{serviceId}": {
    put: (call) =>
      putItem(call, shelfOf(call.store, "services"), "serviceId", {
        ...call.body,
        serviceId: call.params.serviceId,
      }),
    delete: (call) => removeItem(call, shelfOf(call.store, "services"), call.params.serviceId),
  },
  "/business/{businessId}/products": {
    post: (call) => listItems(call, shelfOf(call.store, "products")),
    put(call) {
      const { params, body, caller, store, now } = call;
      const products = shelfOf(store, "products");
      const stored = products.get(params.businessId, body.productId ?? "");
      // The log is the service's own, whatever was sent.
      const productHistory = [...(stored?.productHistory ?? [])];
      // It also tells of a sale since the record was read, which the counts that were sent would undo.
      if (body.productHistory && body.productHistory.length < productHistory.length) {
        throw new Refusal(409, "The stock of this product has just changed. Save again");
      }
      // The first save of a product is no change of stock and leaves the log empty.
      const changes = stored ? listStockChanges(stored, body) : [];
      if (changes.length > 0) {
        // May be undefined, since the caller has not been checked yet. Nothing is written until
        // `putItem` below.
        const createdBy = caller.member?.userId;
        // The newest entry stands first. `createdAt` is text, the seconds with four zeros behind
        // them.
        productHistory.unshift({ action: "stock-overwrite", createdAt: `${now()}0000`, createdBy, changes });
      }
      // Placed after the body, so that the log put together here replaces the one that was sent.
      return { product: putItem(call, products, "productId", { ...body, productHistory }) };
    },
  },
  "/business/{businessId}/products/{productId}": {
    get({ params: { businessId, productId }, caller, store }) {
      requireMember(caller, businessId);
      return found(shelfOf(store, "products").get(businessId, productId));
    },
    delete: (call) => removeItem(call, shelfOf(call.store, "products"), call.params.productId),
  },
  "/b/{businessId}/packages": {
    post({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      return { result: shelfOf(store, "packages").list(businessId) };
    },
    put(call) {
      // Checked before the contents, so that an outsider is turned away for that and not told
      // about the items.
      requireMember(call.caller, call.params.businessId);
      const { type, items = [] } = call.body;
      // What its customers hold would be either the items or the money.
      if (type === "bundle" && items.some((item) => item.type === CATALOGUE_TYPE.TOPUP)) {
        throw new Refusal(400, "A bundle cannot contain top-up items");
      }
      return putItem(call, shelfOf(call.store, "packages"), "packageId", call.body);
    },
  },
  "/b/{businessId}/packages/{packageId}": {
    // Unlike services and products, packages are not removed with `removeItem` but handed to
    // `deleteOffer`.
    delete: (call) => deleteOffer(call, "packages", call.params.packageId),
  },
};

/**
 * Compares the counts under the names from both sides, so a branch that appears or disappears is
 * noticed too. A missing count reads as 0: a branch left out after holding 4 is logged as "4" to
 * "0", while one that is new with 0 is no change.
 */
function listStockChanges(stored: Product, sent: Product): ProductHistoryChange[] {
  const [before, after] = [readCounts(stored), readCounts(sent)];
  return [...new Set([...after.keys(), ...before.keys()])]
    .map((attr) => ({ attr, old: String(before.get(attr) ?? 0), new: String(after.get(attr) ?? 0) }))
    .filter((change) => change.old !== change.new);
}

/**
 * Brings the total and the branches into one map under the names that the log uses, such as
 * `branch_gurney_stock`. The total goes in first, which puts it first in the log.
 */
const readCounts = ({ stk_totalAmount, branchInventory }: Product) =>
  new Map([
    ["stk_totalAmount", stk_totalAmount],
    ...(branchInventory ?? []).map(
      ({ branchId, stockLevel }) => [`branch_${branchId}_stock`, stockLevel] as const,
    ),
  ]);
