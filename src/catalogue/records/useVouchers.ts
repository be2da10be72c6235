/*
 * Offers the vouchers in the same manner as the discounts: the shared list reads, narrows and
 * saves them, and this hook adds options that can be filtered by type. Without a reader the list
 * is narrowed to the current branch.
 */
import { useCallback } from "react";
import type { DISCOUNT_TYPE } from "../../../contracts/promotions.ts";
import type { Voucher } from "../../../contracts/records/Voucher.ts";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { toOfferOption } from "./catalogueOptions.ts";
import { callDeleteVoucher, callListAllVouchers, callPutVoucher } from "./offerCalls.ts";
import { type CatalogueReader, useCatalogueList } from "./useCatalogueList.ts";

export const VOUCHER_LIST: HeldList<Voucher> = {
  name: "voucher",
  idField: "voucherId",
  key: QUERY_KEYS.vouchers.list,
  list: callListAllVouchers,
  put: callPutVoucher,
  remove: callDeleteVoucher,
  putsLast: "saved",
};

/**
 * One function for all renders, since a new one each time would throw away the sorted options.
 */
const toOption = (voucher: Voucher) => toOfferOption(voucher, voucher.voucherId);

export function useVouchers(reader: CatalogueReader = {}) {
  // Separated from the rest so that getVoucherOptions can depend on it alone and stay stable while
  // the options do. Calling that without a type returns every option.
  const { getOptions, ...list } = useCatalogueList(VOUCHER_LIST, reader, toOption);
  return {
    vouchers: list.items,
    ...list.reading,
    getVoucherOptions: useCallback(
      (type?: DISCOUNT_TYPE) => getOptions().filter(({ data }) => !type || data.type === type),
      [getOptions],
    ),
    getVoucherById: list.getById,
    getVouchersByIds: list.getByIds,
    updateSingleVoucher: list.save,
    deleteVouchers: list.remove,
    setVouchers: list.setCache,
  };
}
