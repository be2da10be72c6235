// Makes one customer out of several: a job that goes on a little each time somebody asks about it.
import { randomUUID } from "node:crypto";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { CombineCustomersRequest, CombineJobStatus } from "../../contracts/services/CustomerCalls.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";
import { joinCustomers } from "./joinCustomers.ts";
import { keepUnshown } from "./keepUnshown.ts";
import { refreshLastBooking } from "./lastBooking.ts";
import { moveActivity } from "./moveActivity.ts";
import { forgetCustomers } from "./recentCustomers.ts";
import { requireName, saveCustomer } from "./writeCustomer.ts";

interface CombineJob extends CombineJobStatus {
  jobId: string;
  /** Who began it; older jobs do not tell. */
  userId?: string;
  request: CombineCustomersRequest;
}

const STEP = 40;

/** In seconds. Pages ask every few seconds, and hidden ones once a minute. */
const PATIENCE = 60;

const shelfOfJobs = (store: RecordStore) => store.shelf<CombineJob>("combineJobs");

/** Asked again for the same customers while it runs, it answers the same job, with the latest overrides. */
export function startCombining(desk: CustomerDesk, request: CombineCustomersRequest): { jobId: string } {
  const { store, businessId, userId, now } = desk;
  const ids = listIds(request);
  if (new Set(ids).size !== ids.length || ids.length < 2 || ids.length > 10) {
    throw new Refusal(400, "2 to 10 different customers can be combined");
  }
  if (request.mainCustomerOverrides.customerName !== undefined) requireName(request.mainCustomerOverrides);
  for (const customerId of ids) found(shelfOf(store, "customers").get(businessId, customerId));

  const running = shelfOfJobs(store)
    .list(businessId)
    .filter(({ status }) => status === "running")
    .find((job) => listIds(job.request).some((customerId) => ids.includes(customerId)));
  if (running && !isSameRequest(running.request, request)) {
    throw new Refusal(409, "One of these customers is being combined already");
  }
  const job: CombineJob = {
    jobId: randomUUID(),
    status: "running",
    progress: 0,
    ...running,
    userId,
    request,
  };
  shelfOfJobs(store).put(businessId, job.jobId, job, now);
  return { jobId: job.jobId };
}

export function followCombining(desk: CustomerDesk, jobId: string): CombineJobStatus {
  const { store, businessId, now } = desk;
  const job = found(shelfOfJobs(store).get(businessId, jobId));
  if (job.status !== "running") return toStatus(job);
  const progress = Math.min(100, job.progress + STEP);
  const status = progress < 100 ? "running" : combine(desk, job.request) ? "completed" : "failed";
  return toStatus(shelfOfJobs(store).put(businessId, jobId, { ...job, status, progress }, now));
}

/** Whoever began these has left the page, and nobody asks about them any more. */
export function finishCombining(store: RecordStore, businessId: string, now: number): void {
  const left = shelfOfJobs(store).list(businessId, {
    to: now - PATIENCE,
    filters: [{ fields: ["status"], operator: LIST_OPERATOR.EQUALS, value: "running" }],
  });
  for (const { jobId, userId = "" } of left) {
    const desk = { store, businessId, userId, now };
    store.together(() => {
      while (followCombining(desk, jobId).status === "running");
    });
  }
}

/** Whoever still has a customer on the screen who was combined meanwhile means the one that stayed: this one. */
export function findStayed(store: RecordStore, businessId: string, customerId = ""): Customer | undefined {
  const customers = shelfOf(store, "customers");
  if (!customerId || customers.get(businessId, customerId)) return undefined;
  const job = shelfOfJobs(store)
    .list(businessId)
    .find(
      ({ status, request }) => status === "completed" && request.secondaryCustomerIds.includes(customerId),
    );
  const mainId = job?.request.mainCustomerId ?? "";
  return customers.get(businessId, mainId) ?? findStayed(store, businessId, mainId);
}

const toStatus = ({ status, progress }: CombineJob): CombineJobStatus => ({ status, progress });

const listIds = ({ mainCustomerId, secondaryCustomerIds }: CombineCustomersRequest) => [
  mainCustomerId,
  ...secondaryCustomerIds,
];

const isSameRequest = (one: CombineCustomersRequest, other: CombineCustomersRequest) =>
  one.mainCustomerId === other.mainCustomerId &&
  one.secondaryCustomerIds.toSorted().join() === other.secondaryCustomerIds.toSorted().join();

/** False, and nothing changed, when one of them was deleted meanwhile. */
function combine(desk: CustomerDesk, request: CombineCustomersRequest): boolean {
  const { store, businessId } = desk;
  const customers = shelfOf(store, "customers");
  // Of an older record, only this tells whether its last visit has a booking.
  refreshLastBooking(store, businessId, listIds(request));
  const originals = listIds(request).flatMap((customerId) => customers.get(businessId, customerId) ?? []);
  const { secondaryCustomerIds, mainCustomerOverrides } = request;
  if (originals.length <= secondaryCustomerIds.length) return false;
  const joined = { ...originals.reduce(joinCustomers), ...mainCustomerOverrides };
  const saved = saveCustomer(desk, keepUnshown(desk, joined, originals));
  for (const customerId of secondaryCustomerIds) {
    moveActivity(store, businessId, customerId, saved);
    customers.remove(businessId, customerId);
  }
  refreshLastBooking(store, businessId, [saved.customerId]);
  forgetCustomers(store, businessId, secondaryCustomerIds);
  return true;
}
