/*
 * Checks the hook that holds a business's services: filtering by branch, the options for pickers,
 * the place of saved records, and what remains after refused, empty or lost answers. Services are
 * mostly created by direct calls before the page is opened, so that the list already holds them
 * when it is first read. Single answers are then replaced with answerInstead, which picks requests
 * by a piece of their address. The network state and the spies are shared by the tests, so they
 * have to be put back.
 */
import { onlineManager } from "@tanstack/react-query";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Service } from "../../../contracts/records/Service.ts";
import { logger } from "../../core/logging/logger.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { answerInstead, clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { callSetService } from "./serviceCalls.ts";
import { useServices } from "./useServices.ts";

// Signing in comes second, as clearing the device afterwards would undo it.
beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});
// onlineManager is one object for the whole module; a test that leaves it offline would affect
// those after it.
afterEach(() => onlineManager.setOnline(true));

/**
 * Passes no serviceId beside the service, so each call creates a record. The given fields come
 * last and override the defaults.
 */
const addService = (service: Partial<Service> = {}) =>
  callSetService({ businessId: SALON, service: { serviceId: "create", name: "Test", ...service } });

/**
 * Returns once the list has been read, so has can be asked right away.
 */
async function openCatalogue() {
  const page = await readInBusiness(useServices, { businessId: SALON });
  await expect.poll(() => page.current.optionStatus).toBe("finished");
  // Reads page.current at each call, so the same function shows the state before and after a
  // change.
  const has = ({ serviceId }: Service) =>
    page.current.services.some((service) => service.serviceId === serviceId);
  return { page, has };
}

test("a branch shows what it offers, and every service is found by its id", async () => {
  // Offered everywhere by name, everywhere because the list is empty, and in one branch only.
  const availability = [["ALL"], [], ["gurney"]];
  const services = await Promise.all(availability.map((availBranches) => addService({ availBranches })));
  const ids = services.map(({ serviceId }) => serviceId);
  const { page, has } = await openCatalogue();
  expect(services.map(has)).toEqual([true, true, true]);
  await page.pickBranch("bangsar");
  // The third service is offered at "gurney" alone, so it leaves the list at "bangsar".
  expect(services.map(has)).toEqual([true, true, false]);
  // Lookup by id covers the whole catalogue, so records made with a service of another branch can
  // still show it.
  expect(page.current.getServiceById(ids[2])).toEqual(services[2]);
  // The empty and the unknown id are skipped without leaving gaps, and the others come back in the
  // order asked for.
  expect(page.current.getServicesByIds(["", "none", ...ids])).toEqual(services);
});

test("pickers list services and variants by name, with what they take and cost", async () => {
  const { page } = await openCatalogue();
  const price = { amount: 45, currency: "myr" };
  // Given out of order, one without a price and one without an id, to show sorting, the empty
  // description and the dropping of the last.
  const variants = [
    { id: "2", name: "Long hair", price },
    { id: "1", name: "Any hair" },
    { id: "", name: "No id" },
  ];
  const cut = { duration: "PT1H", price: { amount: 45 }, slotsPerBooking: 1, visibleOnline: true, variants };
  const services: Service[] = [
    { serviceId: "wash", name: "Wash", status: "inactive" },
    { serviceId: "cut", name: "Étude cut", ...cut },
    { serviceId: "facial" },
  ];
  // Replaces the held list without any call, so the options below depend on these three services
  // alone.
  page.current.setServicesCache(services);
  await expect.poll(() => page.current.allCount).toBe(3);
  const options = page.current.getServiceOptions();
  // Sorted by label as the language does it: "Étude cut" comes before "Wash", while a comparison
  // of character codes would put É after W. The price of the cut names no currency, so "RM" comes
  // from the business.
  expect(options.map(({ label, description, isDisabled }) => [label, description, isDisabled])).toEqual([
    ["-", "", false],
    ["Étude cut", "1 hour | RM 45.00 | 1 pax", false],
    ["Wash", "", true],
  ]);
  // With true as second argument, just the service marked visibleOnline is left.
  expect(page.current.getServiceOptions(undefined, true).map(({ value }) => value)).toEqual(["cut"]);
  const variantOptions = page.current.getServiceVariantsOptions("cut");
  // "Any hair" comes before "Long hair" by name, and the price shows the code "MYR", not the
  // symbol.
  expect(variantOptions.map(({ value, description }) => [value, description])).toEqual([
    ["1", ""],
    ["2", "MYR 45.00"],
  ]);
});

test("a saved service keeps its place in the list, and a new one comes first", async () => {
  const { page } = await openCatalogue();
  const [, second] = page.current.services;
  // The random note makes sure that the change differs from whatever is stored, so the poll cannot
  // succeed on the old record.
  const change = { ...second, serviceId: second?.serviceId ?? "", note: crypto.randomUUID() };
  await page.current.updateService(change);
  await expect.poll(() => page.current.services[1]).toMatchObject(change);
  const saved = await page.current.updateService({ serviceId: "create", name: "New" });
  // The pattern asks for at least 20 characters, which rules out that "create" was kept as the id.
  expect(saved).toMatchObject({ name: "New", serviceId: expect.stringMatching(/.{20}/) });
  await expect.poll(() => page.current.services[0]).toEqual(saved);
});

test("a service that could not be deleted or saved stays as it was", async () => {
  const report = vi.spyOn(logger, "error");
  const [kept, gone] = await Promise.all([addService(), addService()]);
  const { page, has } = await openCatalogue();
  // Refuses requests that contain the id of kept, while those for gone still reach the service.
  const refusals = answerInstead(kept.serviceId, async () => new Response(null, { status: 403 }));
  const remove = (services: Service[]) =>
    page.current.deleteServices(services.map(({ serviceId }) => serviceId));

  await expect(remove([kept])).rejects.toMatchObject({ status: 403 });
  // Checked without polling: the service must still be there as soon as the deletion has failed.
  expect(has(kept)).toBe(true);
  expect(report).toHaveBeenCalledWith("Failed to delete services", expect.any(Error));
  await expect(page.current.updateService({ ...kept, name: "Changed" })).rejects.toMatchObject({
    status: 403,
  });
  // The new name must not remain in the list after the refused save.
  expect(page.current.getServiceById(kept.serviceId)).toEqual(kept);

  // One refusal makes the whole call fail, but the deletion of gone still counts and shows in the
  // list.
  await expect(remove([kept, gone])).rejects.toMatchObject({ status: 403 });
  await expect.poll(() => [kept, gone].map(has)).toEqual([true, false]);
  // One call for each of the three refused attempts, so none of them was repeated.
  expect(refusals).toHaveBeenCalledTimes(3);
  // Takes the refusals away, so that the last deletion can succeed.
  vi.restoreAllMocks();
  await remove([kept]);
  await expect.poll(() => has(kept)).toBe(false);
});

test("a save that is answered with nothing counts as done only if the service holds it", async () => {
  const service = await addService();
  const { page } = await openCatalogue();
  const { serviceId } = service;
  // Saved past the page, whose list still has the old name at this point.
  const changed = await callSetService({
    businessId: SALON,
    serviceId,
    service: { ...service, name: "Changed" },
  });
  // Status 204 has no body, so the answer itself cannot tell whether the save was carried out.
  answerInstead(serviceId, async () => new Response(null, { status: 204 }));
  // The service holds "Changed" and not "Lost", so the save must not pass as done.
  await expect(page.current.updateService({ ...changed, name: "Lost" })).rejects.toMatchObject({
    name: "MissingAnswer",
  });
  // The page never saved this name itself; it can come only from reading the service again.
  await expect.poll(() => page.current.getServiceById(serviceId)?.name).toBe("Changed");
  // The same empty answer is accepted here, because what was sent equals what is stored.
  await expect(page.current.updateService(changed)).resolves.toEqual(changed);
});

test("without a network a change fails at once, and without a business before any call", async () => {
  const { page } = await openCatalogue();
  answerInstead("/services/", () => Promise.reject(new TypeError("Failed to fetch")));
  // By default, React Query pauses a mutation while offline; the expectation shows that this one
  // fails instead of waiting.
  onlineManager.setOnline(false);
  await expect(page.current.updateService({ serviceId: "cut" })).rejects.toMatchObject({
    name: "OutcomeUnknown",
  });
  // Without a businessId the list is empty and finished calls are not needed to see that.
  const nowhere = await readInBusiness(useServices, {});
  expect(nowhere.current.services).toEqual([]);
  // The replaced answer is still in place, so a call that was sent would end as OutcomeUnknown;
  // this other error shows that none was.
  await expect(nowhere.current.updateService({ serviceId: "cut" })).rejects.toThrow("Missing businessId");
  await expect(nowhere.current.deleteServices(["cut"])).rejects.toThrow("Missing businessId");
});
