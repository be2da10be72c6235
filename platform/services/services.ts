import type { ServiceName } from "../../contracts/serviceAddresses.ts";
import { defineService, type Service } from "../defineService.ts";
import { accountService } from "./accountService.ts";
import { businessService } from "./businessService.ts";
import { catalogueService } from "./catalogueService.ts";
import { financeService } from "./financeService.ts";

const withoutCalls = defineService({});

export const SERVICES: Record<ServiceName, Service> = {
  account: accountService,
  business: businessService,
  finance: financeService,
  catalogue: catalogueService,
  promotions: withoutCalls,
  bookings: withoutCalls,
  reports: withoutCalls,
  einvoice: withoutCalls,
  help: withoutCalls,
  forms: withoutCalls,
};
