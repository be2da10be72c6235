// Whatever arrives, the platform answers with a refusal, and goes on working.
import { afterAll, expect, test, vi } from "vitest";
import { ACCOUNT_DELETE_REQUEST_PATH } from "../contracts/accountDeleteRequest.ts";
import { FREE_TEXT_SEARCH, LIST_OPERATOR } from "../contracts/lists.ts";
import { IDENTITY_ADDRESS } from "../contracts/serviceAddresses.ts";
import { createPlatform } from "./createPlatform.ts";
import { openToken } from "./openClient.ts";
import { DEMO_BUSINESS_ID } from "./seed/demo/DEMO_BUSINESS.ts";
import { createSampleBody, findIds, SAMPLE_CALLS } from "./services/sampleCalls.ts";

/**
 * Shared by every test here, so whatever an odd call leaves in the store is there for the calls
 * that follow.
 */
const platform = createPlatform();
afterAll(() => platform.close());

const Authorization = `Bearer ${openToken(platform, "aisyah@orvella.example")}`;
const ids = findIds(platform.store, DEMO_BUSINESS_ID);
const sample = createSampleBody(ids, "create", platform.now());

/**
 * Hands the request straight to the platform without a network, and gives back the status. A GET
 * goes without its body, because the Request constructor throws if it gets one. An answer that is
 * not a Response becomes 0, which the service checks below count as a failure.
 */
async function send(method: string, path: string, body?: string, headers = {}): Promise<number> {
  const request = new Request(`http://localhost${path}`, {
    method,
    headers: { Authorization, ...headers },
    ...(method === "GET" ? {} : { body }),
  });
  const answer = await platform.handle(request);
  return answer instanceof Response ? answer.status : 0;
}

/** Every field but the business, which would stop the call at the door. */
const fillWith = (value: unknown) =>
  JSON.stringify({
    ...Object.fromEntries(Object.keys(sample).map((key) => [key, value])),
    businessId: DEMO_BUSINESS_ID,
  });

test("no record is kept that is too deep to be searched", async () => {
  // Built as text, since turning an object 50,000 levels deep into JSON could itself overflow the
  // stack. nest(2) gives {"in":{"in":1}}.
  const nest = (levels: number) => `${'{"in":'.repeat(levels)}1${"}".repeat(levels)}`;
  const book = `/services/bookings/b/${DEMO_BUSINESS_ID}/branch/bangsar/bookings`;
  const now = platform.now();
  const save = (extra: string) => {
    const data = `{"type":"Blocker","title":"Deep","startTime":${now},"endTime":${now + 3600},"extra":${extra}}`;
    return send("PUT", book, `{"data":${data},"options":{"operation":"ADD"}}`);
  };
  // 90 levels are kept, 1200 and 50,000 are refused. A refusal has to come at saving, as one
  // record kept too deep would spoil later searches.
  expect([await save(nest(90)), await save(nest(1200)), await save(nest(50_000))]).toEqual([200, 400, 400]);
  // The search for the title has to get through the record with 90 levels that was just kept.
  const filters = [{ key: FREE_TEXT_SEARCH, operator: LIST_OPERATOR.EQUALS, value: "Deep" }];
  const search = JSON.stringify({ businessId: DEMO_BUSINESS_ID, filters });
  expect(await send("POST", book, search)).toBe(200);
});

/**
 * From text that is no JSON, through JSON that is no object, to objects whose known fields all
 * hold the same unfitting value. JSON.parse makes "__proto__" an ordinary field of the object, so
 * that one arrives too.
 */
const BODIES = [
  "",
  "{",
  "null",
  "5",
  "[]",
  '{"__proto__":{"businessId":"seri-melati"}}',
  ...[null, -1, 1e300, "constructor", {}, [null]].map(fillWith),
  // What was kept of the above must not be in the way.
  JSON.stringify(sample),
  JSON.stringify({ ...sample, name: "x".repeat(1_000_000) }),
];

test("no body makes a call fail, nor those that come after it", async () => {
  // Errors written to the console are silenced for the length of the loops, and the spy is taken
  // off before the result is judged.
  const complaints = vi.spyOn(console, "error").mockReturnValue();
  // Failures are collected instead of stopping at the first, so one run names every call that
  // broke and the start of the body that did it.
  const failing = new Set<string>();
  // Bodies are the outer loop, so the ordinary sample near the end meets a store that has been
  // through the odd ones in every call.
  for (const body of BODIES) {
    for (const { name, method, fillAddress } of SAMPLE_CALLS) {
      const status = await send(method, `${fillAddress(ids)}?businessId=${DEMO_BUSINESS_ID}`, body);
      if (status === 0 || status >= 500) failing.add(`${name} ${body.slice(0, 80)}`);
    }
    // These calls share one address and are told apart by the header.
    for (const name of platform.identity.calls) {
      const status = await send("POST", IDENTITY_ADDRESS, body, { "X-Amz-Target": `Identity.${name}` });
      if (status >= 500) failing.add(`${name} ${body.slice(0, 80)}`);
    }
  }
  complaints.mockRestore();
  expect([...failing]).toEqual([]);
});

test("no id in an address makes a call fail", async () => {
  const complaints = vi.spyOn(console, "error").mockReturnValue();
  const failing = new Set<string>();
  for (const id of ["nobody", "__proto__", "|", "' OR 1", "\0", "x".repeat(9000)]) {
    // Every id becomes the odd one, then the business and merchant are set back below, so that
    // calls get past the check of the business and reach the code that looks up the rest.
    const unknown = Object.fromEntries(Object.keys(ids).map((key) => [key, id]));
    const { businessId = "", merchantId = "" } = ids;
    for (const { name, method, fillAddress } of SAMPLE_CALLS) {
      const path = fillAddress({ ...unknown, businessId, merchantId });
      const status = await send(method, `${path}?businessId=${businessId}`, JSON.stringify(sample));
      if (status === 0 || status >= 500) failing.add(`${name} ${id.slice(0, 9)}`);
    }
  }
  complaints.mockRestore();
  expect([...failing]).toEqual([]);
});

test.each([
  "/files/seri-melati/%",
  "/platform/mini-site/v2/en/%/branches/bangsar",
  "/platform/faults",
  "/platform/session",
  ACCOUNT_DELETE_REQUEST_PATH,
  "/services/business/business/%",
])("%s is refused where it cannot be read", async (path) => {
  // A lone "%" cannot be decoded, so those addresses are read with GET. The others get a POST
  // whose body breaks off after the brace.
  expect(await send(path.includes("%") ? "GET" : "POST", path, "{")).toBe(400);
});
