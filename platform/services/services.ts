import type { ServiceName } from "../../contracts/serviceAddresses.ts";
import { defineService, type Service } from "../defineService.ts";
import { accountService } from "./accountService.ts";

const withoutCalls = defineService({});

export const SERVICES: Record<ServiceName, Service> = {
  account: accountService,
  business: withoutCalls,
  finance: withoutCalls,
  catalogue: withoutCalls,
  promotions: withoutCalls,
  bookings: withoutCalls,
  reports: withoutCalls,
  einvoice: withoutCalls,
  help: withoutCalls,
  forms: withoutCalls,
};
