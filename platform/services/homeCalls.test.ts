/*
 * Runs the capacity and member state calls through clients of one platform whose clock stands
 * still. The capacity tests look at a Monday some weeks ahead, and the second puts its own
 * bookings on the shelf there. Expected numbers for opening hours and slots come from the seeded
 * branches, so a change to the seed can break them.
 */
import { afterAll, expect, test } from "vitest";
import type { Booking } from "../../contracts/records/Booking.ts";
import type {
  CapacityCalls,
  CapacityRequest,
  UserStateCalls,
  UserStateChange,
} from "../../contracts/services/HomeCalls.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { dayOf, timeOn } from "../seed/localTime.ts";
import { shelfOf } from "../shelfOf.ts";

/** A Wednesday, three in the afternoon in Kuala Lumpur. */
const NOW = Date.UTC(2026, 6, 15, 7) / 1000;
/**
 * 33 days are four weeks and five days, which leads from the Wednesday to a Monday.
 */
const FREE_MONDAY = dayOf(NOW) + 33;
const businessId = "seri-melati";

const platform = createPlatform({ now: () => NOW });
afterAll(() => platform.close());

const askCapacity = async (branchId: string, body: CapacityRequest, role: DemoRole = "owner") =>
  (await openClient<CapacityCalls>(platform, "bookings", role)).POST(
    "/b/{businessId}/branch/{branchId}/bookings/capacity",
    {
      params: { path: { businessId, branchId } },
      body,
    },
  );

test("capacity is the open hours times the slots, for every day that the window touches", async () => {
  // Only 61 minutes long, from 23:00 to 00:01, but it touches two days, and both must be counted
  // in full.
  const days = {
    fromDate: timeOn(FREE_MONDAY, 23 * 60),
    toDate: timeOn(FREE_MONDAY + 1, 1),
    granularity: "day",
  } as const;
  const totalsOf = async (branchId: string) =>
    (await askCapacity(branchId, days)).data?.result?.map((day) => day.totalCapacity);
  // At 6 an hour, the figure the next test finds for ten o'clock, 66 is 11 open hours. The 0 below
  // is a Monday on which that branch has no open hours.
  expect(await totalsOf("bangsar")).toEqual([66, 66]);
  expect(await totalsOf("gurney")).toEqual([0, 27]);
  expect(await totalsOf("terminal")).toEqual([96, 96]);
  expect((await askCapacity("bangsar", days, "stylist")).response.status).toBe(403);
  // A window that starts at 0 spans more than 366 days, so it is refused for its length.
  expect((await askCapacity("bangsar", { ...days, fromDate: 0 })).response.status).toBe(400);
});

test("only the branch's confirmed appointments occupy it, each hour with its own share", async () => {
  const [startTime, endTime] = [timeOn(FREE_MONDAY, 9 * 60 + 30), timeOn(FREE_MONDAY, 10 * 60 + 45)];
  // Each entry overrides part of the confirmed appointment below. The empty one leaves it as it
  // is, and it alone may count.
  const kinds: Partial<Booking>[] = [
    {},
    { status: "CANCELLED" },
    { status: "PENDING_CUSTOM_PAYMENT" },
    { type: "Blocker" },
    { branchId: "gurney" },
  ];
  for (const [index, kind] of kinds.entries()) {
    const booking: Booking = {
      bookingId: `kind-${index}`,
      businessId,
      branchId: "bangsar",
      type: "Appointment",
      status: "CONFIRMED",
      startTime,
      endTime,
      ...kind,
    };
    // Put straight on the shelf, so that cancelled and unpaid bookings can be set up without going
    // through the booking calls.
    shelfOf(platform.store, "bookings").put(businessId, booking.bookingId, booking, startTime);
  }
  const { data } = await askCapacity("bangsar", {
    fromDate: startTime,
    toDate: endTime,
    granularity: "hour",
  });
  // From 9:30 to 10:45, half an hour falls into the first period and three quarters into the
  // second. The branch has no capacity at nine, yet the booking still counts as occupying that
  // hour.
  expect(data?.result).toEqual([
    { timestamp: timeOn(FREE_MONDAY, 9 * 60), totalCapacity: 0, occupied: 0.5 },
    { timestamp: timeOn(FREE_MONDAY, 10 * 60), totalCapacity: 6, occupied: 0.75 },
  ]);
});

test("a member's state is their own, and ticking keeps all else in it", async () => {
  const STATE = "/b/{businessId}/user/{userId}/state";
  const hafiz = await openClient<UserStateCalls>(platform, "account", "stylist");
  const of = (userId: string) => ({ params: { path: { businessId, userId } } });
  const change = async (body: UserStateChange) =>
    (await hafiz.POST(STATE, { ...of("hafiz"), body })).data?.state;
  // Without an operation the state sent replaces the stored one, which gives the later steps a
  // known start.
  await change({ state: { completedOnboardingSteps: ["a"], colour: "red" } });
  await change({ operation: "completeOnboardingStep", onboardingStepId: "b" });
  // Step b is already stored, so this shows that the lists are joined without duplicates and that
  // the colour survives.
  await change({
    operation: "markAllOnboardingStepAsCompleted",
    state: { completedOnboardingSteps: ["b", "c"] },
  });
  expect((await hafiz.GET(STATE, of("hafiz"))).data?.state).toEqual({
    completedOnboardingSteps: ["a", "b", "c"],
    colour: "red",
  });
  // The client is signed in as hafiz, so another member's id in the address must be refused for
  // reading and writing alike.
  expect((await hafiz.GET(STATE, of("aisyah"))).response.status).toBe(403);
  expect((await hafiz.POST(STATE, { ...of("aisyah"), body: { state: {} } })).response.status).toBe(403);
});
