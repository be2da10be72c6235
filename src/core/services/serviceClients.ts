// One client for each of the ten services. A call made for the signed-in person carries getAuthHeaders.

import createClient from "openapi-fetch";
import type { Paths } from "../../../contracts/Paths.ts";
import type { AccountActions } from "../../../contracts/services/AccountActions.ts";
import type { AccountService } from "../../../contracts/services/AccountService.ts";
import type { BookingsService } from "../../../contracts/services/BookingsService.ts";
import type { BusinessService } from "../../../contracts/services/BusinessService.ts";
import type { CatalogueService } from "../../../contracts/services/CatalogueService.ts";
import type { EinvoiceService } from "../../../contracts/services/EinvoiceService.ts";
import type { FinanceService } from "../../../contracts/services/FinanceService.ts";
import type { FormsService } from "../../../contracts/services/FormsService.ts";
import type { HelpService } from "../../../contracts/services/HelpService.ts";
import type { PromotionsService } from "../../../contracts/services/PromotionsService.ts";
import type { ReportsService } from "../../../contracts/services/ReportsService.ts";
import { hasSignedInSince, readSignIn } from "../auth/readSignIn.ts";
import { SETTINGS } from "../configuration/settings.ts";
import { getIdToken } from "../identity/getIdToken.ts";
import { createRandomId } from "../values/createRandomId.ts";
import { noteRefusal } from "./refusals.ts";

export const businessApi = connect<BusinessService>(SETTINGS.businessService);
export const financeApi = connect<FinanceService>(SETTINGS.financeService);
export const catalogueApi = connect<CatalogueService>(SETTINGS.catalogueService);
export const promotionsApi = connect<PromotionsService>(SETTINGS.promotionsService);
export const bookingsApi = connect<BookingsService>(SETTINGS.bookingsService);
export const reportsApi = connect<ReportsService>(SETTINGS.reportsService);
export const einvoiceApi = connect<EinvoiceService>(SETTINGS.einvoiceService);
export const accountApi = connect<AccountService & AccountActions>(SETTINGS.accountService);
export const helpApi = connect<HelpService>(SETTINGS.helpService);
export const formsApi = connect<FormsService>(SETTINGS.formsService);

function connect<Service>(baseUrl: string) {
  return createClient<Paths<Service>>({
    baseUrl,
    async fetch(request) {
      const response = await sendRenewed(withKey(request));
      noteRefusal(response);
      return response;
    },
  });
}

const UNAUTHORIZED = 401;

/** A call whose token is refused has not been carried out, and goes out once more if there is a newer token. */
async function sendRenewed(request: Request): Promise<Response> {
  const signIn = readSignIn();
  // No clones: the browser's tools, and journeys with them, cannot see what those send.
  const body = request.method === "GET" ? undefined : await request.arrayBuffer();
  const copy = () => new Request(request, body?.byteLength ? { body } : {});
  // Looked up at each call: what watches or replaces the page's fetch later still sees every call.
  const response = await globalThis.fetch(copy());
  const refused = request.headers.get("Authorization")?.replace("Bearer ", "");
  if (response.status !== UNAUTHORIZED || !refused) return response;
  // The newer token may be the next person's, who has not asked for this.
  if (hasSignedInSince(signIn)) return response;
  const token = await getIdToken(refused);
  if (token === "" || token === refused) return response;
  const again = copy();
  again.headers.set("Authorization", `Bearer ${token}`);
  return globalThis.fetch(again);
}

/** When a connection breaks without an answer, the browser sends the call again by itself. The key says that it is the same. */
function withKey(request: Request): Request {
  if (SETTINGS.sendIdempotencyKeys === "true" && request.method !== "GET") {
    request.headers.set("Idempotency-Key", createRandomId());
  }
  return request;
}
