import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { ITEM_PURPOSE } from "../../../contracts/payments.ts";
import type { Payment, PaymentItem } from "../../../contracts/records/Payment.ts";
import { useCommissionPatterns } from "../../catalogue/records/useCommissionPatterns.ts";
import { PACKAGE_LIST } from "../../catalogue/records/usePackages.ts";
import { PRODUCT_LIST } from "../../catalogue/records/useProducts.ts";
import { useRewardPrograms } from "../../catalogue/records/useRewardPrograms.ts";
import { SERVICE_LIST } from "../../catalogue/records/useServices.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { useAppContext } from "../../core/session/AppContext.ts";

/**
 * A sale is recorded without the tags of its items, so a rule by tag would miss them when commission or points are
 * worked out again. They come from the catalogue, which is read only where the business has such a rule.
 */
export function usePaymentWithTags(payment: Payment): Payment {
  const { commissionPatterns } = useCommissionPatterns();
  const { rewardPrograms } = useRewardPrograms();
  const isNeeded = [
    ...commissionPatterns.flatMap(({ conditions }) => conditions ?? []),
    ...rewardPrograms.flatMap(({ conditions }) => conditions?.collection ?? []),
  ].some(({ itemType }) => itemType === "Tags");
  const services = useTagsById(SERVICE_LIST, isNeeded);
  const products = useTagsById(PRODUCT_LIST, isNeeded);
  const packages = useTagsById(PACKAGE_LIST, isNeeded);

  return useMemo(() => {
    if (!isNeeded) return payment;
    const withTags = (item: PaymentItem) => {
      const tags = services.get(item.id) ?? products.get(item.id) ?? packages.get(item.id);
      // At the till, what comes out of a package has no tags either.
      return !tags || item.tags || item.purposeId === ITEM_PURPOSE.PACKAGE ? item : { ...item, tags };
    };
    return { ...payment, items: payment.items?.map(withTags) };
  }, [payment, isNeeded, services, products, packages]);
}

function useTagsById<Item extends { tags?: string[] }>(held: HeldList<Item>, isNeeded: boolean) {
  const businessId = useAppContext().business?.businessId;
  const { data } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: held.key(businessId, ""),
    queryFn: () => held.list({ businessId: businessId ?? "", branchId: "" }),
    enabled: isNeeded && businessId !== undefined,
  });
  return useMemo(
    () => new Map<unknown, Item["tags"]>(data?.map((item) => [item[held.idField], item.tags])),
    [data, held],
  );
}
