import type { CatalogueItemCalls } from "../../contracts/services/CatalogueItemCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";

export const catalogueItemCalls: ServiceHandlers<CatalogueItemCalls> = {};
