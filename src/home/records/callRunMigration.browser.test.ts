/*
 * Runs the migration call against a platform that can be told to fail, and checks its three
 * outcomes: success, a refusal with the server's message, and a rejected promise when the network
 * fails.
 */
import { afterEach, expect, test, vi } from "vitest";
import { openSession } from "../../testing/authTestTools.ts";
import { callRunMigration } from "./callRunMigration.ts";

afterEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
});

test("a step that fails ends the move to this edition", async () => {
  Object.assign(localStorage, await openSession({ email: "aisyah@orvella.example" }));
  const run = () =>
    callRunMigration({ businessId: "seri-melati", type: ["services", "products", "business"] });
  expect(await run()).toEqual({ success: true });

  const refusal = {
    path: "/migration",
    kind: "refuse",
    status: 500,
    body: { message: "Try later" },
    times: 1,
  };
  await fetch("/platform/faults", { method: "POST", body: JSON.stringify(refusal) });
  // Set up after the fault is posted, so that request is not counted.
  const fetched = vi.spyOn(window, "fetch");
  expect(await run()).toEqual({ success: false, message: "Try later" });
  // Three types were asked for, so a single request shows that nothing followed the refusal.
  expect(fetched).toHaveBeenCalledOnce();
  fetched.mockRejectedValue(new TypeError("Failed to fetch"));
  await expect(run()).rejects.toThrow("Failed to fetch");
});
