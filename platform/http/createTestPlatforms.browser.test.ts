/*
 * Leaves a fault and a stored item behind, requests its own page again, which renews the platform
 * for this session, and expects both to be gone.
 */
import { expect, test } from "vitest";

const listFaults = async () => (await fetch("/platform/faults")).json();

test("the page of a test file opens with nothing that the file before has left", async () => {
  await fetch("/platform/faults", { method: "POST", body: JSON.stringify({ path: "/left", kind: "drop" }) });
  localStorage.setItem("left", "behind");
  expect(await listFaults()).toHaveLength(1);

  await fetch(location.href, { cache: "no-store" });
  expect(await listFaults()).toEqual([]);
  await expect.poll(() => localStorage.getItem("left")).toBeNull();
});
