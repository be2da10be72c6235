/*
 * Signs a member in, reads the tag hook inside one salon and follows a single tag through it: the
 * options of one purpose, a save whose answer is lost, a refresh and a removal. The steps build on
 * each other, since the removal uses the id that the save returned.
 */
import { beforeEach, expect, test } from "vitest";
import { makeName } from "../../testing/customerTestTools.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../testing/watchCalls.ts";
import { buildNewTag } from "./buildNewTag.ts";
import { useTag } from "./useTag.ts";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

test("a picker offers the tags of its purpose, new ones at once and each of them once", async () => {
  const page = await readInBusiness(() => useTag("CUSTOMERS"), { businessId: SALON });
  await expect.poll(() => page.current.optionStatus).toBe("finished");
  const labels = () => page.current.tagOptions.map(({ label }) => label);
  expect(labels()).toEqual(expect.arrayContaining(["Regular", "VIP"]));
  expect(labels()).not.toContain("Hair");
  // A tag of another purpose is still found by its id, while the unknown "gone" is skipped.
  expect(page.current.getTagByIds(["hair", "gone", "vip"]).map(({ label }) => label)).toEqual([
    "Hair",
    "VIP",
  ]);

  const label = makeName();
  const { sent } = watchCalls({ method: "PUT", address: "/tags/create", trouble: "lose the answer" });
  const saved = await page.current.setSingleTag(buildNewTag(label, "CUSTOMERS", SALON));
  await expect.poll(labels).toContain(label);
  await page.current.refreshData();
  expect(labels().filter((known) => known === label)).toHaveLength(1);
  // The lost answer must not lead to a second PUT.
  expect(sent.filter(({ method }) => method === "PUT")).toHaveLength(1);

  await page.current.removeSingleTag(saved.tagId, true);
  await expect.poll(labels).not.toContain(label);
});
