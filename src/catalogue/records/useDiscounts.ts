/*
 * Offers the discounts with lookups, writes and picker options, narrowed to the current branch
 * unless the reader sets the filter to "none". The shared list builds and sorts the options on the
 * first request, and each later call only filters them by type.
 */
import { useCallback } from "react";
import type { DISCOUNT_TYPE } from "../../../contracts/promotions.ts";
import type { Discount } from "../../../contracts/records/Voucher.ts";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { toOfferOption } from "./catalogueOptions.ts";
import { callDeleteDiscount, callListAllDiscounts, callPutDiscount } from "./offerCalls.ts";
import { type CatalogueReader, useCatalogueList } from "./useCatalogueList.ts";

export const DISCOUNT_LIST: HeldList<Discount> = {
  name: "discount",
  idField: "discountId",
  key: QUERY_KEYS.discounts.list,
  list: callListAllDiscounts,
  put: callPutDiscount,
  remove: callDeleteDiscount,
};

/**
 * Needs no value from a render, so it can live here and keep its identity.
 */
const toOption = (discount: Discount) => toOfferOption(discount, discount.discountId);

export function useDiscounts(reader: CatalogueReader = {}) {
  // getOptions is taken out by itself because the callback below depends on it. It changes only
  // with the items, toOption or the language, whereas the list object is new on each render.
  const { getOptions, ...list } = useCatalogueList(DISCOUNT_LIST, reader, toOption);
  return {
    discounts: list.items,
    ...list.reading,
    getDiscountOptions: useCallback(
      (type?: DISCOUNT_TYPE) => getOptions().filter(({ data }) => !type || data.type === type),
      [getOptions],
    ),
    getDiscountById: list.getById,
    getDiscountsByIds: list.getByIds,
    updateSingleDiscount: list.save,
    deleteDiscounts: list.remove,
    setDiscounts: list.setCache,
  };
}
