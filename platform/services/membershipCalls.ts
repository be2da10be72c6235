import type { MembershipCalls } from "../../contracts/services/MembershipCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";

export const membershipCalls: ServiceHandlers<MembershipCalls> = {};
