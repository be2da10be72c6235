/*
 * Checks that what the till reads through its hooks stays right after failures, saves and edits.
 * Each test mounts one or more hooks with readInBusiness, waits by polling until the first data
 * are there, makes a change, and polls the same mounted hooks for the outcome. The changes go
 * through the hooks' own save functions, or in the booking test through the query client that the
 * hook reads from. Every test starts from a cleared device and a new sign-in, so none depends on
 * what another has saved on it.
 */
import { useQueryClient } from "@tanstack/react-query";
import { beforeEach, expect, test } from "vitest";
import { putSavedBooking } from "../../appointments/records/bookingCache.ts";
import { useCommissionPatterns } from "../../catalogue/records/useCommissionPatterns.ts";
import { useCommissionSettings } from "../../catalogue/records/useCommissionSettings.ts";
import { useRewardPrograms } from "../../catalogue/records/useRewardPrograms.ts";
import { causeFault, liftFaults } from "../../testing/causeFault.ts";
import { BRANCH } from "../../testing/customerTestTools.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { useAllCustomerBookings } from "./customerActivity.ts";
import { usePosSettings } from "./usePosSettings.ts";

beforeEach(async () => {
  // Clearing comes first, as it would otherwise undo the sign-in.
  await clearDevice();
  await signIn("aisyah");
});

test("the till's settings lie over the defaults, and a failed read gives none at all", async () => {
  // The fault has to be in place before the hook is mounted, because it is the very first read
  // that must fail.
  await causeFault({ method: "GET", path: "/s/POS", kind: "refuse", status: 500 });
  const till = await readInBusiness(usePosSettings, { businessId: SALON });
  await expect.poll(() => till.current.error).toBeTruthy();
  // Undefined, not the defaults: a caller can thus tell settings that could not be read from
  // settings that were never saved.
  expect(till.current.posSettings).toBeUndefined();

  // Lifted before the refetch, which would otherwise meet the same 500.
  await liftFaults();
  await till.current.refetch();
  await till.current.updatePosSettings({ showNote: true });
  // Only `showNote` was saved, so the other two values show that a save does not drop the fields
  // it leaves out.
  await expect
    .poll(() => till.current.posSettings)
    .toMatchObject({ showNote: true, defaultTaxRate: 8, showServingMember: true });
});

test("a new default pattern reaches the till at once, and an edit does not change which programme is first", async () => {
  // The three hooks share one component, so a pattern saved through one has to show up in what the
  // others work out.
  const reader = await readInBusiness(
    () => ({ ...useCommissionPatterns(), ...useCommissionSettings(), ...useRewardPrograms() }),
    { businessId: SALON },
  );
  await reader.pickBranch(BRANCH);
  await expect.poll(() => reader.current.defaultCommissionPattern?.name).toBe("Standard commission");
  // The id "create" asks for a new pattern. The id it was given comes back in the result, and the
  // settings need it to point at the pattern.
  const { patternId } = await reader.current.updateSingleCommissionPattern({
    patternId: "create",
    name: "Juniors",
  });
  await reader.current.updateCommissionSettings({ defaultCommissionPatternId: patternId });
  await expect.poll(() => reader.current.defaultCommissionPattern?.name).toBe("Juniors");

  // Waits for the one existing programme, so that the edits below start from a list that has been
  // read.
  await expect.poll(() => reader.current.rewardPrograms).toHaveLength(1);
  await reader.current.updateSingleRewardProgram({ programId: "create", name: "Second" });
  // The older programme is edited last and still has to come first, which an order by latest
  // change would break.
  await reader.current.updateSingleRewardProgram({ programId: "melati-points", name: "First" });
  await expect.poll(() => reader.current.rewardPrograms.map(({ name }) => name)).toEqual(["First", "Second"]);
});

test("a booking can be saved after the till has listed all of a customer's, and the list follows", async () => {
  const at = { businessId: SALON, branchId: BRANCH, customerId: "customer-1" };
  const till = await readInBusiness(
    () => ({ queryClient: useQueryClient(), bookings: useAllCustomerBookings(at).data }),
    { businessId: SALON },
  );
  await expect.poll(() => till.current.bookings?.length).toBeGreaterThan(0);
  // The default only satisfies the type checker, since the poll above has made sure that there is
  // a first booking.
  const [booking = { bookingId: "none" }] = till.current.bookings ?? [];
  putSavedBooking(till.current.queryClient, SALON, { ...booking, note: "Window seat" });
  await expect.poll(() => till.current.bookings?.[0]?.note).toBe("Window seat");
});
