/*
 * Checks the account calls down to the HTTP request, with `fetch` replaced and the auth headers
 * mocked. Joining passes its failures on, while logging out swallows them.
 */
import { afterEach, expect, test, vi } from "vitest";
import { callAccountAction } from "./callAccountAction.ts";
import { callLogout } from "./callLogout.ts";

vi.mock("../identity/getAuthHeaders.ts", () => ({
  getAuthHeaders: async () => ({ Authorization: "Bearer token" }),
}));
afterEach(() => void vi.unstubAllGlobals());

const join = () =>
  callAccountAction({ action: "join-with-code", userEmail: "a@b.test", invitationCode: "ABC123" });

test("joining answers the business, and fails when refused or without a connection", async () => {
  const fetch = vi.fn(async (_request: Request) => Response.json({ businessId: "b1" }));
  vi.stubGlobal("fetch", fetch);
  expect(await join()).toEqual({ businessId: "b1" });
  const request = fetch.mock.calls[0]?.[0];
  expect(request?.headers.get("Authorization")).toBe("Bearer token");
  expect(await request?.json()).toMatchObject({ action: "join-with-code", invitationCode: "ABC123" });

  // Holds for one call only; the next would succeed again.
  fetch.mockResolvedValueOnce(Response.json({ message: "Expired" }, { status: 400 }));
  await expect(join()).rejects.toMatchObject({ status: 400, words: "Expired" });
  // Without `Once` this lasts, so the logout below meets the broken connection too and has to
  // resolve all the same.
  fetch.mockRejectedValue(new TypeError("Failed to fetch"));
  await expect(join()).rejects.toThrow("Failed to fetch");
  await expect(callLogout("b1")).resolves.toBeUndefined();
});
