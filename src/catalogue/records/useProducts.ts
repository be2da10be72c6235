/*
 * Offers the products through the shared catalogue list and keeps two cached places in step: the
 * list and the details of a single product. PRODUCT_LIST holds the calls and what has to happen to
 * the details after a save or a deletion. refreshProduct goes past the list's own read and fetches
 * one product into it.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useCallback } from "react";
import type { Product } from "../../../contracts/records/Product.ts";
import { changeCachedList } from "../../core/cache/cachedLists.ts";
import { dropAnswers } from "../../core/cache/dropAnswers.ts";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { toProductOption } from "./catalogueOptions.ts";
import { deleteProductById, getProduct, listProducts, upsertProduct } from "./productCalls.ts";
import { type CatalogueReader, useCatalogueList } from "./useCatalogueList.ts";

export const PRODUCT_LIST: HeldList<Product> = {
  name: "product",
  idField: "productId",
  key: QUERY_KEYS.products.list,
  list: listProducts,
  get: ({ businessId }, productId) => getProduct({ businessId, productId }),
  // The answer wraps the record, and the list needs the record itself.
  put: async ({ businessId }, product) => (await upsertProduct({ businessId, product })).product,
  remove: ({ businessId }, productId) => deleteProductById({ businessId, productId }),
  servicesFields: ["productHistory"],
  onSaved(queryClient, { businessId }, saved) {
    // The same key, with its arguments in the same order, as in useProductDetails; otherwise an
    // open product would miss the change.
    const queryKey = QUERY_KEYS.products.details(saved.productId, businessId);
    // The saved copy is shown at once, and the entry is then marked stale so that it is read
    // again. The other way round, setting the data would clear that mark.
    queryClient.setQueryData(queryKey, saved);
    void queryClient.invalidateQueries({ queryKey });
  },
  onDeleted: (queryClient, { businessId }, productId) =>
    dropAnswers(queryClient, { queryKey: QUERY_KEYS.products.details(productId, businessId) }),
};

export function useProducts(reader: CatalogueReader = {}) {
  const queryClient = useQueryClient();
  const { businessId, currency } = useAppContext().business ?? {};
  // Stays the same function until the currency changes, as the memoised options require.
  const toOption = useCallback((product: Product) => toProductOption(product, currency), [currency]);
  const list = useCatalogueList(PRODUCT_LIST, reader, toOption);

  async function refreshProduct(productId: string): Promise<Product> {
    // Stands before the try, so a missing id rejects the promise without a log entry or a request.
    if (!businessId || !productId) throw new Error("Missing businessId or productId");
    try {
      const product = await getProduct({ businessId, productId });
      // Taking the old copy out before adding the new one avoids a duplicate and also covers a
      // product not listed yet. The product moves to the end: refreshing B in A, B, C gives A, C,
      // B.
      changeCachedList<Product>(queryClient, PRODUCT_LIST.key(businessId, undefined), (products) => [
        ...products.filter((other) => other.productId !== product.productId),
        product,
      ]);
      return product;
    } catch (failure) {
      logger.error("Failed to refresh product", failure);
      // Thrown again after logging, so the caller still learns that the refresh failed.
      throw failure;
    }
  }

  return {
    products: list.items,
    ...list.reading,
    // Built on reading, so a screen that shows no picker does not pay for the sorting.
    get productOptions() {
      return list.getOptions();
    },
    getProductById: list.getById,
    getProductsByIds: list.getByIds,
    // save resolves to the bare product; callers of updateProduct get it inside an object.
    updateProduct: async (product: Product) => ({ product: await list.save(product) }),
    deleteProduct: list.remove,
    refreshProduct,
    setProductsCache: list.setCache,
  };
}
