import type { SavedCartCalls } from "../../contracts/services/SavedCartCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";

export const savedCartCalls: ServiceHandlers<SavedCartCalls> = {};
