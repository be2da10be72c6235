/*
 * Reads one product by a query of its own and falls back on the product list until that has
 * answered. The query does not run while the business id or the product id is empty.
 */
import { useQuery } from "@tanstack/react-query";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { getProduct } from "./productCalls.ts";
import { useProducts } from "./useProducts.ts";

/** One product with its stock of this moment; until that is read, the list's copy. Null if there is none. */
export function useProductDetails({ productId = "" }: { productId?: string | undefined }) {
  const businessId = useAppContext().business?.businessId ?? "";
  // Null becomes undefined here, which leaves null to mean that the request found no such product.
  const listed = useProducts().getProductById(productId) ?? undefined;
  const { data, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    queryKey: QUERY_KEYS.products.details(productId, businessId),
    // Only "not found" turns into an answer. Other failures are rejected again, so that the query
    // reports them as its error.
    queryFn: () =>
      getProduct({ businessId, productId }).catch((failure) =>
        isNotFound(failure) ? null : Promise.reject(failure),
      ),
    enabled: Boolean(businessId && productId),
  });
  // The check is for undefined alone: with ?? a null answer would bring back the listed copy of a
  // product that is gone.
  return { product: data === undefined ? listed : data, error, refetch };
}
