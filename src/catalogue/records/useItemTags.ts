/*
 * Reads services, products and packages with three queries, turns each answer into pairs of id and
 * tags, and merges the pairs into one map. withItemTags then looks a sale line up by its id. The
 * map and the callback keep their identity until the tags of one of the lists change.
 */
import { useQuery } from "@tanstack/react-query";
import { useCallback, useMemo } from "react";
import type { PaymentItem } from "../../../contracts/records/Payment.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { PACKAGE_LIST } from "./usePackages.ts";
import { PRODUCT_LIST } from "./useProducts.ts";
import { SERVICE_LIST } from "./useServices.ts";

/**
 * A sale is recorded without the tags of its items, so a rule by tag would miss them when commission or points are
 * worked out anew. `withItemTags` gives a line those that the catalogue has now.
 */
export function useItemTags({ isNeeded = true } = {}) {
  // With isNeeded false none of the three queries fetches by itself, though lists already in the
  // cache are still used.
  const services = useTagsById(SERVICE_LIST, isNeeded);
  const products = useTagsById(PRODUCT_LIST, isNeeded);
  const packages = useTagsById(PACKAGE_LIST, isNeeded);
  // A later pair replaces an earlier one with the same id, so a service would win over a product,
  // and a product over a package.
  const byId = useMemo(
    () => new Map([...packages.tags, ...products.tags, ...services.tags]),
    [packages.tags, products.tags, services.tags],
  );
  const withItemTags = useCallback(
    <Item extends PaymentItem>(item: Item): Item => {
      // Tags already on the line are kept, even an empty array, since ?? only passes over null and
      // undefined. A line without any known tags comes back as the same object.
      const tags = item.tags ?? byId.get(item.id);
      return tags ? { ...item, tags } : item;
    },
    [byId],
  );
  return { withItemTags, isLoading: services.isLoading || products.isLoading || packages.isLoading };
}

function useTagsById<Item extends { tags?: string[] }>(held: HeldList<Item>, isNeeded: boolean) {
  const businessId = useAppContext().business?.businessId;
  const { data, isLoading } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: held.key(businessId, ""),
    // The empty business id only satisfies the types, because the query is not enabled until the
    // id is known.
    queryFn: () => held.list({ businessId: businessId ?? "", branchId: "" }),
    enabled: isNeeded && businessId !== undefined,
  });
  const tags = useMemo(
    () => (data ?? []).map((item): [unknown, Item["tags"]] => [item[held.idField], item.tags]),
    [data, held],
  );
  return { tags, isLoading };
}
