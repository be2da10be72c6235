/*
 * Exercises the calls for a business's connections, first as the owner and then as a branch's
 * admin. The first test follows one terminal from refusal through two saves to sign-in tests, and
 * its order matters, as each step builds on what is stored. The second only looks at refusals.
 */
import { afterAll, expect, test } from "vitest";
import type { BusinessService } from "../../contracts/services/BusinessService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";

const platform = createPlatform();
afterAll(() => platform.close());

const params = { path: { businessId: "seri-melati", branchId: "bangsar", clientId: "bookingWebsite" } };
const login = { apiBaseUrl: "https://mall.example", machineId: "1", username: "shop", branchId: "bangsar" };
const CONFIG = "/b/{businessId}/tangent/config/{branchId}";

test("a terminal's password is needed once, kept through later saves, and never answered", async () => {
  const api = openClient<BusinessService>(platform, "business", "owner");
  const tryLogin = async (password?: string) =>
    (await api.POST("/b/{businessId}/tangent/test-connection", { params, body: { ...login, password } })).data
      ?.ok;
  // Must run before the first save with a password: as soon as a terminal is stored, the same body
  // is accepted.
  expect((await api.PUT(CONFIG, { params, body: login })).response.status).toBe(400);
  const first = await api.PUT(CONFIG, { params, body: { ...login, password: "hunter2" } });
  // Leaves out the password, so the verdict on the earlier one is carried over.
  const later = await api.PUT(CONFIG, { params, body: { ...login, enabled: true } });
  const list = await api.GET("/b/{businessId}/tangent/configs", { params });
  expect(later.data).toEqual({ config: { ...login, enabled: true }, hasPassword: true });
  expect(JSON.stringify([first.data, list.data])).not.toContain("hunter2");
  // Without a password the stored verdict decides; a password that is given is judged afresh,
  // whatever is stored.
  expect([await tryLogin(), await tryLogin("wrong")]).toEqual([true, false]);
});

test("a branch's admin neither reads nor changes the business's connections", async () => {
  const api = openClient<BusinessService>(platform, "business", "branchAdmin");
  const answers = await Promise.all([
    api.GET("/b/{businessId}/client/settings/{clientId}", { params }),
    api.PUT("/b/{businessId}/client/settings/{clientId}", { params, body: {} }),
    api.GET("/b/{businessId}/tangent/configs", { params }),
    api.GET(CONFIG, { params }),
    api.PUT(CONFIG, { params, body: login }),
    api.POST("/b/{businessId}/tangent/test-connection", { params, body: login }),
  ]);
  // As a set, six equal answers shrink to one element, and a single different status would add a
  // second.
  expect(new Set(answers.map(({ response }) => response.status))).toEqual(new Set([403]));
});
