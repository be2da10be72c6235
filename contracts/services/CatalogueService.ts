import type { ListAnswer, ListRequest } from "../lists.ts";
import type { Service } from "../records/Service.ts";

export interface CatalogueService {
  "/business/{businessId}/services": { post: { body: ListRequest; answer: ListAnswer<Service> } };
}
