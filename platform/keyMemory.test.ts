/*
 * Checks that a repeated call under one key gets the first answer without the work being done
 * twice. The first test goes through a whole platform, with customers as the records made. The
 * second takes the key memory alone, with a clock and a gate that the test moves by hand.
 */
import { afterAll, expect, test } from "vitest";
import type { BusinessService } from "../contracts/services/BusinessService.ts";
import { createPlatform } from "./createPlatform.ts";
import { createKeyMemory } from "./keyMemory.ts";
import { openClient } from "./openClient.ts";
import type { DemoRole } from "./seed/DEMO_ACCOUNTS.ts";
import { BANGSAR, DEMO_BUSINESS_ID } from "./seed/demo/DEMO_BUSINESS.ts";

const platform = createPlatform();
afterAll(() => platform.close());

async function addCustomer(role: DemoRole | undefined, key: string) {
  const customer = {
    customerId: "create",
    customerName: "Ann",
    businessId: DEMO_BUSINESS_ID,
    branchId: BANGSAR,
  };
  const { data, response } = await openClient<BusinessService>(platform, "business", role).PUT("/customers", {
    body: { customer, operation: "create" },
    headers: { "Idempotency-Key": key },
  });
  // A refused call brings no customer, so its status stands in for the id.
  return data?.customerId ?? response.status;
}

test("one key of one caller makes one record, and answers nobody else", async () => {
  const first = await addCustomer("owner", "one");
  expect(await addCustomer("owner", "one")).toBe(first);
  const others = [await addCustomer("owner", "two"), await addCustomer("branchAdmin", "one")];
  expect(others).toEqual([expect.any(String), expect.any(String)]);
  // Three different ids: another key or another role makes a record of its own.
  expect(new Set([first, ...others]).size).toBe(3);
  expect(await addCustomer(undefined, "one")).toBe(401);
});

test("a repeat waits for the call that is still running, and after some minutes the key is forgotten", async () => {
  let now = 0;
  let runs = 0;
  const answerOnce = createKeyMemory(() => now);
  const { promise: gate, resolve: open } = Promise.withResolvers<void>();
  const call = async () => {
    const answer = await answerOnce("key", async () => {
      runs += 1;
      await gate;
      return Response.json(runs);
    });
    return answer.json();
  };
  const both = Promise.all([call(), call()]);
  // Both calls have started by now, so the second has found the first one's entry and runs stays
  // at 1.
  open();
  expect(await both).toEqual([1, 1]);
  // Beyond the 300 seconds that an answer is kept, so the work runs again.
  now = 600;
  expect(await call()).toBe(2);
});
