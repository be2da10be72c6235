import type { ListAnswer, ListRequest } from "../lists.ts";
import type { CataloguePackage } from "../records/CataloguePackage.ts";
import type { Product } from "../records/Product.ts";
import type { Service } from "../records/Service.ts";

/** Services, products and packages, on the catalogue service. A new one has the id "create". */
export interface CatalogueItemCalls {
  "/business/{businessId}/services": { post: { body: ListRequest; answer: ListAnswer<Service> } };
  "/business/{businessId}/services/{serviceId}": { put: { body: Service; answer: Service }; delete: object };
  "/business/{businessId}/products": {
    post: { body: ListRequest; answer: ListAnswer<Product> };
    put: { body: Product; answer: { product: Product } };
  };
  "/business/{businessId}/products/{productId}": { get: { answer: Product }; delete: object };
  "/b/{businessId}/packages": {
    /** All of them in one answer. */
    post: { body: ListRequest; answer: { result: CataloguePackage[] } };
    put: { body: CataloguePackage; answer: CataloguePackage };
  };
  "/b/{businessId}/packages/{packageId}": { delete: object };
}
