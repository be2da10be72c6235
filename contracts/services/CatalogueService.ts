import type { ListAnswer, ListRequest } from "../lists.ts";
import type { Service } from "../records/Service.ts";

export interface CatalogueService {
  "/business/{businessId}/services": { post: { body: ListRequest; answer: ListAnswer<Service> } };
  /** A new service is written under the id "create". */
  "/business/{businessId}/services/{serviceId}": {
    put: { body: Service; answer: Service };
    delete: object;
  };
}
