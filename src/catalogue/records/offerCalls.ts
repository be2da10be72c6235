// The calls of discounts and vouchers. A new one is written under the id "create".
import type { ListKey } from "../../../contracts/lists.ts";
import type { Discount, Voucher } from "../../../contracts/records/Voucher.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { promotionsApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

interface Owner {
  businessId: string;
}

/**
 * Builds the request for one page, shared by both lists. The key is undefined for the first page,
 * and the headers are asked for anew with each page, so a long reading does not depend on those of
 * its start.
 */
const askForPage = async (businessId: string, lastEvaluatedKey: ListKey | undefined) => ({
  params: { path: { businessId } },
  body: { businessId, pagination: { lastEvaluatedKey } },
  headers: await getAuthHeaders(),
});

/**
 * Gathers the pages into one array; readAllPages hands each key to the callback, which passes it
 * on as lastEvaluatedKey.
 */
export const callListAllDiscounts = ({ businessId }: Owner): Promise<Discount[]> =>
  readAllPages<Discount, ListKey>(async (key) =>
    takeBody(promotionsApi.POST("/business/{businessId}/discounts", await askForPage(businessId, key))),
  );

/**
 * The id in the path is taken from the record itself, so path and body cannot disagree. The record
 * to go on with is the one returned, since a discount sent as "create" gets its real id from the
 * service.
 */
export const callPutDiscount = async ({ businessId }: Owner, discount: Discount): Promise<Discount> =>
  takeBody(
    promotionsApi.PUT("/business/{businessId}/discounts/{discountId}", {
      params: { path: { businessId, discountId: discount.discountId } },
      body: discount,
      headers: await getAuthHeaders(),
    }),
  );

/**
 * The answer has no known shape; callers should go by whether the promise rejects.
 */
export const callDeleteDiscount = async ({ businessId }: Owner, discountId: string): Promise<unknown> =>
  takeAnswer(
    promotionsApi.DELETE("/business/{businessId}/discounts/{discountId}", {
      params: { path: { businessId, discountId } },
      headers: await getAuthHeaders(),
    }),
  );

/**
 * Works as callListAllDiscounts does, over the path of vouchers.
 */
export const callListAllVouchers = ({ businessId }: Owner): Promise<Voucher[]> =>
  readAllPages<Voucher, ListKey>(async (key) =>
    takeBody(promotionsApi.POST("/business/{businessId}/vouchers", await askForPage(businessId, key))),
  );

/**
 * As with discounts, a voucherId of "create" asks for a new voucher, and the returned record
 * carries the id to use from then on.
 */
export const callPutVoucher = async ({ businessId }: Owner, voucher: Voucher): Promise<Voucher> =>
  takeBody(
    promotionsApi.PUT("/business/{businessId}/vouchers/{voucherId}", {
      params: { path: { businessId, voucherId: voucher.voucherId } },
      body: voucher,
      headers: await getAuthHeaders(),
    }),
  );

/**
 * Needs the id of a stored voucher; as with discounts, the content of the answer is left unknown.
 */
export const callDeleteVoucher = async ({ businessId }: Owner, voucherId: string): Promise<unknown> =>
  takeAnswer(
    promotionsApi.DELETE("/business/{businessId}/vouchers/{voucherId}", {
      params: { path: { businessId, voucherId } },
      headers: await getAuthHeaders(),
    }),
  );
