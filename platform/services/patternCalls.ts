import type { PatternCalls } from "../../contracts/services/PatternCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";

export const patternCalls: ServiceHandlers<PatternCalls> = {};
