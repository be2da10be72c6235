/*
 * Exercises the long-text endpoint through real clients of one shared platform. A branch admin
 * reads a text that is not stored and is refused the write, the owner then saves it, and a purpose
 * outside the known values ends in 404.
 */
import { afterAll, expect, test } from "vitest";
import { LONG_TEXT_PURPOSE } from "../../contracts/records/LongText.ts";
import type { BusinessService } from "../../contracts/services/BusinessService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import { longTextsOf } from "./longTextCalls.ts";

const platform = createPlatform();
afterAll(() => platform.close());

const LONG_TEXT = "/business/{businessId}/long-text/{purpose}";
const purpose = LONG_TEXT_PURPOSE.orvellaClientBookingPolicy;
const params = { path: { businessId: "seri-melati", purpose } };

test("a policy is empty before the first save, and written by the organisation's admins alone", async () => {
  // Clearing the shelf first makes the empty answer independent of what the platform starts with.
  longTextsOf(platform.store).remove("seri-melati", purpose);
  const [owner, branchAdmin] = (["owner", "branchAdmin"] as const).map((role) =>
    openClient<BusinessService>(platform, "business", role),
  );
  expect((await branchAdmin?.GET(LONG_TEXT, { params }))?.data).toEqual({ ...params.path, text: "" });
  // The body names another business on purpose: the owner's answer must carry the path's id, so
  // the body cannot choose where the text goes.
  const body = { businessId: "other", purpose, text: "<p>Be on time</p>" };
  expect((await branchAdmin?.PUT(LONG_TEXT, { params, body }))?.response.status).toBe(403);
  expect((await owner?.PUT(LONG_TEXT, { params, body }))?.data).toEqual({ ...params.path, text: body.text });
  const unknown = { path: { ...params.path, purpose: "diary" } };
  expect((await owner?.GET(LONG_TEXT, { params: unknown }))?.response.status).toBe(404);
});
