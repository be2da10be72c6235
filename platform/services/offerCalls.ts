import type { OfferCalls } from "../../contracts/services/OfferCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";

export const offerCalls: ServiceHandlers<OfferCalls> = {};
