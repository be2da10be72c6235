/*
 * Checks through real clients what people at the till, owners and stylists may do with saved
 * carts, linked visits, reward programmes and commission patterns. One platform serves all three
 * tests, so what a test changes stays for the next. The second test takes a saved cart that the
 * first has left in the branch, and therefore depends on the first deleting just one.
 */
import { afterAll, expect, test } from "vitest";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { BookingsService } from "../../contracts/services/BookingsService.ts";
import type { CatalogueService } from "../../contracts/services/CatalogueService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { shelfOf } from "../shelfOf.ts";
import { recordedCartsOf, savedCartsOf } from "./savedCartCalls.ts";

/**
 * The clock stands still. Months count from zero in Date.UTC, so this is 15 July 2026, 07:00 UTC,
 * divided by 1000 to give Unix seconds.
 */
const platform = createPlatform({ now: () => Date.UTC(2026, 6, 15, 7) / 1000 });
afterAll(() => platform.close());

const as = (role: DemoRole) => openClient<CatalogueService>(platform, "catalogue", role);
const businessId = "seri-melati";

test("a saved cart comes back unchanged, once, in its own branch and only to those at the till", async () => {
  const carts = "/b/{businessId}/branches/{branchId}/carts";
  const params = { path: { businessId, branchId: "bangsar" } };
  // Listing is a POST. It is done as the owner, who may look into both branches, so the cashier's
  // limits do not colour what is found.
  const list = async (branchId = "bangsar") =>
    (await as("owner").POST(carts, { params: { path: { businessId, branchId } } })).data?.result ?? [];
  const [first, ...others] = await list();
  if (!first) throw new Error("The demo has no saved cart");
  // The two added fields, one of them an array with null in it, must come back as they were sent,
  // though the platform has no use for them here.
  const body = { ...first, privateNote: "Comes back at four", fromALaterVersion: [null, 0] };

  expect((await as("stylist").PUT(carts, { params, body })).response.status).toBe(403);
  expect((await as("stylist").POST(carts, { params })).response.status).toBe(403);
  // The cart id exists already, so this replaces the cart. The next line proves that it keeps its
  // place and is not listed twice.
  await as("cashier").PUT(carts, { params, body });
  expect(await list()).toEqual([body, ...others]);
  expect(await list("gurney")).toEqual([]);
  // The cashier has just saved in bangsar, so the three refusals below come from the branch and
  // not from a missing right to the till.
  const elsewhere = { params: { path: { businessId, branchId: "gurney" } } };
  const refused = await Promise.all([
    as("cashier").POST(carts, elsewhere),
    as("cashier").PUT(carts, { ...elsewhere, body }),
    as("cashier").DELETE(carts, { ...elsewhere, body }),
  ]);
  expect(refused.map(({ response }) => response.status)).toEqual([403, 403, 403]);

  // The cart id alone is enough to delete. The list must then be exactly the carts that stood
  // behind the first.
  await as("cashier").DELETE(carts, { params, body: { cartId: body.cartId } });
  expect(await list()).toEqual(others);

  // It was paid on another till, and comes back to the unpaid ones from none.
  const paid = { sent: { paymentId: "create" }, paymentId: `${businessId}|1` };
  // The record of a paid cart lies under the business alone, without a branch. Saving the same
  // cart id again must now end in a conflict, and the list must stay as it was.
  recordedCartsOf(platform.store).put(businessId, body.cartId, paid);
  expect((await as("cashier").PUT(carts, { params, body })).response.status).toBe(409);
  expect(await list()).toEqual(others);

  // A deleted branch takes no carts even from the owner, and both people get the message that says
  // why, not a bare refusal of rights.
  const deleted = { params: { path: { businessId, branchId: "deleted" } }, body };
  for (const person of ["owner", "cashier"] as const) {
    expect((await as(person).PUT(carts, deleted)).error?.message).toMatch(/^This branch has been deleted/);
  }
});

test("a till sees the visits of its branch's saved carts, whose deposits it has to follow, and no others", async () => {
  const { store } = platform;
  // The visit is meifong's, while the stylist who reads it is hafiz, so he cannot see it as his
  // own.
  const visit: Booking = { businessId, branchId: "bangsar", bookingId: "visit", staffIds: ["meifong"] };
  shelfOf(store, "bookings").put(businessId, "visit", visit);
  const read = async () => {
    const path = { businessId, branchId: "bangsar", bookingId: "visit" };
    const params = { path, query: { recurring: "false" } } as const;
    const bookings = openClient<BookingsService>(platform, "bookings", "stylist");
    const { response } = await bookings.GET("/b/{businessId}/branch/{branchId}/bookings/{bookingId}", {
      params,
    });
    return response.status;
  };
  // The member is kept as found, because the test ends by putting him back and later tests share
  // the store.
  const hafiz = shelfOf(store, "members").get(businessId, "hafiz") as Member;
  // The right to the till is not enough by itself: the read below is still refused, as no saved
  // cart points to the visit yet.
  const withTill = { ...hafiz, permissions: { ...hafiz.permissions, pos: true } };
  shelfOf(store, "members").put(businessId, "hafiz", withTill);
  expect(await read()).toBe(403);
  const [cart] = savedCartsOf(store).list(`${businessId}|bangsar`);
  if (!cart) throw new Error("The demo has no saved cart");
  // A copy of a saved cart, under a key of its own, now links the visit. Nothing else changes
  // between the 403 before and the 200 after.
  savedCartsOf(store).put(`${businessId}|bangsar`, "of a visit", { ...cart, linkedBooking: visit });
  expect(await read()).toBe(200);
  // Without the till right the link opens nothing, so it takes both together.
  shelfOf(store, "members").put(businessId, "hafiz", hafiz);
  expect(await read()).toBe(403);
});

test("everybody reads programmes and patterns, in an order that no edit changes; writing takes the right", async () => {
  const programs = "/b/{businessId}/rewardprograms";
  const params = { path: { businessId } };
  const save = (role: DemoRole, programId: string, name: string) =>
    as(role).PUT(programs, { params, body: { programId, name } });
  const names = async () =>
    (await as("stylist").POST(programs, { params, body: { businessId } })).data?.result.map(
      ({ name }) => name,
    ) ?? [];
  const before = await names();

  // The id "create" asks for a new programme, and the answer brings the id it was given, which the
  // renaming below needs.
  const programId = (await save("owner", "create", "One")).data?.programId ?? "";
  // Saved one after another, not at once, since the test depends on the order in which they were
  // made.
  for (const name of ["Two", "Three", "Four"]) await save("owner", "create", name);
  // The renamed programme must stay ahead of "Two". By name the four would run First, Four, Three,
  // Two, so the expected order rules out sorting by name as well as by last edit.
  await save("owner", programId, "First");
  expect(await names()).toEqual([...before, "First", "Two", "Three", "Four"]);

  // The programme exists by now, so the refusals cannot be put down to an unknown id.
  const refused = await Promise.all([
    save("stylist", programId, "Mine"),
    as("stylist").DELETE(programs, { params, body: { programId } }),
    as("stylist").PUT("/b/{businessId}/commission/patterns", { params, body: { patternId: "standard" } }),
    as("stylist").DELETE("/b/{businessId}/commission/patterns/{patternId}", {
      params: { path: { businessId, patternId: "standard" } },
    }),
  ]);
  expect(refused.map(({ response }) => response.status)).toEqual([403, 403, 403, 403]);
});
