/*
 * Joins each service name to the service that answers for it. The type demands an entry for every
 * name in the contract, so a new name does not compile until it has a service.
 */
import type { ServiceName } from "../../contracts/serviceAddresses.ts";
import type { Service } from "../defineService.ts";
import { accountService } from "./accountService.ts";
import { bookingsService } from "./bookingsService.ts";
import { businessService } from "./businessService.ts";
import { catalogueService } from "./catalogueService.ts";
import { einvoiceService } from "./einvoiceService.ts";
import { financeService } from "./financeService.ts";
import { formsService } from "./formsService.ts";
import { helpService } from "./helpService.ts";
import { promotionsService } from "./promotionsService.ts";
import { reportsService } from "./reportsService.ts";

/**
 * The order of the entries is also the order in which SAMPLE_CALLS lists the calls.
 */
export const SERVICES: Record<ServiceName, Service> = {
  account: accountService,
  business: businessService,
  finance: financeService,
  catalogue: catalogueService,
  promotions: promotionsService,
  bookings: bookingsService,
  reports: reportsService,
  einvoice: einvoiceService,
  help: helpService,
  forms: formsService,
};
