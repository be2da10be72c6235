/*
 * The service tests replace the global fetch with a stub, so a call runs through the real client,
 * its sending code and takeAnswer. They then check either the request that reached the stub or the
 * failure that came back. The tests of readAllPages need no fetch and hand it a plain function
 * that plays the service.
 */
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import { SETTINGS } from "../configuration/settings.ts";
import { readAllPages } from "./readAllPages.ts";
import { businessApi } from "./serviceClients.ts";
import { takeAnswer } from "./takeAnswer.ts";

/**
 * Takes a function and not a Response, because a body can be read only once and a test with
 * several calls needs a new one for each.
 */
const answerWith = (answer: () => Response | Promise<Response>) => {
  const fetch = vi.fn((_request: Request) => Promise.resolve(answer()));
  vi.stubGlobal("fetch", fetch);
  return fetch;
};
afterEach(() => void vi.unstubAllGlobals());

/**
 * The id holds two characters that must be encoded: a bare "/" would split it into two path
 * segments.
 */
const readBusiness = () =>
  takeAnswer(businessApi.GET("/business/{businessId}", { params: { path: { businessId: "a|b/c" } } }));

test("a call reaches its service under a whole address, with its ids encoded", async () => {
  const fetch = answerWith(() => Response.json({ name: "Salon" }));
  expect(await readBusiness()).toEqual({ name: "Salon" });
  expect(fetch.mock.calls[0]?.[0].url).toBe("http://localhost:4400/services/business/business/a%7Cb%2Fc");
});

// Only the first body has a message and a code; the other two fall back to the text built from the
// status.
test.each([
  [Response.json({ code: "Gone", message: "No such business" }, { status: 404 }), "No such business", "Gone"],
  [new Response(null, { status: 502 }), "The service refused the call with status 502", undefined],
  [new Response("<html>Bad gateway</html>", { status: 503 }), /503/, undefined],
])("a refusal becomes a failure that says why", async (response, message, code) => {
  answerWith(() => response);
  // The rejection becomes a plain value, so that its fields can be compared together.
  const failure = await readBusiness().catch((reason: unknown) => reason);
  expect(failure).toMatchObject({
    name: "ServiceRefusal",
    status: response.status,
    code,
    message: expect.stringMatching(message),
  });
});

test("each write carries a key of its own, unless that is switched off", async () => {
  const fetch = answerWith(() => Response.json({}));
  const write = () =>
    businessApi.PATCH("/business/{businessId}", { params: { path: { businessId: "salon" } }, body: {} });
  await write();
  await write();
  await readBusiness();
  const { sendIdempotencyKeys } = SETTINGS;
  // SETTINGS is shared by the tests here, so the old value is put back even when an expectation
  // fails.
  onTestFinished(() => void Object.assign(SETTINGS, { sendIdempotencyKeys }));
  Object.assign(SETTINGS, { sendIdempotencyKeys: "false" });
  await write();
  const keys = fetch.mock.calls.map(([request]) => request.headers.get("Idempotency-Key"));
  // In order: two writes with keys, the read without one, and the write after the switch.
  expect(keys).toEqual([expect.any(String), expect.any(String), null, null]);
  expect(keys[0]).not.toBe(keys[1]);
});

test("a broken connection stays the failure that it is", async () => {
  answerWith(() => Promise.reject(new TypeError("Failed to fetch")));
  await expect(readBusiness()).rejects.toThrow("Failed to fetch");
});

test("a list is read to its end, in order, whatever the service writes in place of a last key", async () => {
  const pages = new Map([
    [undefined, { result: [1, 2], pagination: { lastEvaluatedKey: "b" } }],
    ["b", { result: [3], pagination: { lastEvaluatedKey: "" } }],
  ]);
  // The first page is asked for with undefined, and its "b" then fetches the second.
  const read = async (key: string | undefined) => pages.get(key) ?? { result: [], pagination: {} };
  expect(await readAllPages(read)).toEqual([1, 2, 3]);
});

test("a page may come without records, and the last one without a word about the next", async () => {
  const read = async (key: string | undefined) =>
    key === undefined ? { pagination: { lastEvaluatedKey: "b" } } : { result: [1] };
  expect(await readAllPages(read)).toEqual([1]);
});
