/*
 * Reads, saves and deletes the products of a business through the catalogue service. The list is
 * gathered from all its pages, while the other calls deal with one product each. A save counts as
 * answered only if the answer contains the product, so callers can go on with the returned record.
 */
import type { ListKey } from "../../../contracts/lists.ts";
import type { Product } from "../../../contracts/records/Product.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { catalogueApi } from "../../core/services/serviceClients.ts";
import { MissingAnswer, takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

interface ProductPath {
  businessId: string;
  productId: string;
}

/**
 * Shared by reading and deleting; its placeholders must match the fields of ProductPath.
 */
const ONE_PRODUCT = "/business/{businessId}/products/{productId}";

/**
 * Each page is asked for with the key handed in by readAllPages, which is undefined at the start.
 */
export const listProducts = ({ businessId }: { businessId: string }): Promise<Product[]> =>
  readAllPages<Product, ListKey>(async (lastEvaluatedKey) =>
    takeBody(
      catalogueApi.POST("/business/{businessId}/products", {
        params: { path: { businessId } },
        body: { businessId, pagination: { lastEvaluatedKey } },
        headers: await getAuthHeaders(),
      }),
    ),
  );

export const getProduct = async (path: ProductPath): Promise<Product> =>
  takeBody(catalogueApi.GET(ONE_PRODUCT, { params: { path }, headers: await getAuthHeaders() }));

/**
 * Creates or changes, depending on the productId in the body: "create" makes a new product, and
 * its real id is found in the answer.
 */
export async function upsertProduct({
  businessId,
  product,
}: {
  businessId: string;
  product: Product;
}): Promise<{ product: Product }> {
  const answer = await takeBody(
    catalogueApi.PUT("/business/{businessId}/products", {
      params: { path: { businessId } },
      body: product,
      headers: await getAuthHeaders(),
    }),
  );
  // A body without a product is turned into an error here, so that no caller puts undefined into a
  // list. The save may have been carried out all the same.
  if (!answer.product) throw new MissingAnswer("The service has answered without the product");
  return answer;
}

export const deleteProductById = async (path: ProductPath): Promise<unknown> =>
  takeAnswer(catalogueApi.DELETE(ONE_PRODUCT, { params: { path }, headers: await getAuthHeaders() }));
