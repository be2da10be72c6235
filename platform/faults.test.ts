// Over a real connection, because half of the troubles are those of the connection.

import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, afterEach, beforeAll, expect, test } from "vitest";
import { APP_VERSION_CONFIG_ADDRESS } from "../contracts/appVersionConfig.ts";
import { createPlatform } from "./createPlatform.ts";
import { createFaultSwitch, type Fault } from "./faults.ts";
import { serveRequest } from "./http/serveRequest.ts";
import { DEMO_ACCOUNTS } from "./seed/DEMO_ACCOUNTS.ts";

/**
 * All tests that go through the connection share this platform and its outbox, so they compare
 * counts and lift their faults.
 */
const platform = createPlatform();
const server = createServer((incoming, outgoing) => void serveRequest(platform, incoming, outgoing));
let origin = "";

beforeAll(async () => {
  // Port 0 lets the system choose a free one, which is known only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
// A fault without `times` would otherwise run on into the next test.
afterEach(() => fetch(`${origin}/platform/faults`, { method: "DELETE" }));
afterAll(() => {
  server.close();
  platform.close();
});

const [{ email }] = DEMO_ACCOUNTS;
const cause = (fault: Fault) =>
  fetch(`${origin}/platform/faults`, { method: "POST", body: JSON.stringify(fault) });
/**
 * Looks into the outbox directly, so it shows whether the work was done even when the answer was
 * lost.
 */
const countCodes = () => platform.outbox.list(email).length;

/** A call that leaves a trace when it is carried out. */
async function askForCode() {
  // The address is the same for every identity call. The operation stands in the header, and a
  // fault finds it by that name.
  const response = await fetch(`${origin}/identity/`, {
    method: "POST",
    headers: { "X-Amz-Target": "IdentityProvider.ForgotPassword" },
    body: JSON.stringify({ Username: email }),
  });
  // The body is read here, so an answer that breaks off halfway also rejects this promise.
  return { status: response.status, body: await response.json() };
}

// The number says how often the disturbed call did its work: a refusal comes before the work,
// while a drop or a cut comes after it.
test.each<[Omit<Fault, "path">, number]>([
  [{ kind: "refuse", status: 503, body: { message: "Later" } }, 0],
  [{ kind: "drop" }, 1],
  [{ kind: "cut" }, 1],
  [{ kind: "delay", milliseconds: 60 }, 1],
])("%o hits one call, which then has done its work %i times", async (fault, done) => {
  // The outbox still holds the codes of earlier rows, so only the difference counts.
  const before = countCodes();
  await cause({ ...fault, path: "ForgotPassword", times: 1 });
  const started = performance.now();
  if (fault.kind === "refuse")
    expect(await askForCode()).toEqual({ status: 503, body: { message: "Later" } });
  else if (fault.kind === "delay") expect(await askForCode()).toMatchObject({ status: 200 });
  else await expect(askForCode()).rejects.toThrow();
  // One millisecond of slack, because a timer and performance.now() do not round alike.
  if (fault.kind === "delay") expect(performance.now() - started).toBeGreaterThanOrEqual(59);
  expect(countCodes()).toBe(before + done);
  // With `times: 1` the fault is used up, so the same call now succeeds.
  expect(await askForCode()).toMatchObject({ status: 200 });
});

test("of an answer that is cut off, the head and half of the body arrive", async () => {
  const address = origin + APP_VERSION_CONFIG_ADDRESS;
  // Fetched before the fault is set, as the measure for the half that arrives later.
  const whole = await (await fetch(address)).text();
  await cause({ kind: "cut", path: APP_VERSION_CONFIG_ADDRESS });
  const { status, body } = await fetch(address);
  // Read piece by piece, because text() would reject and lose the half that did arrive.
  const reader = body?.getReader();
  expect(status).toBe(200);
  // The server cuts bytes and this counts characters, so the two agree as long as the answer is
  // plain ASCII.
  expect(new TextDecoder().decode((await reader?.read())?.value)).toBe(
    whole.slice(0, Math.ceil(whole.length / 2)),
  );
  await expect(reader?.read()).rejects.toThrow();
});

test("trouble without a number stays until it is lifted, and leaves other calls alone", async () => {
  await cause({ kind: "refuse", path: "/services/account", method: "POST" });
  const read = (path: string, method = "POST") =>
    fetch(origin + path, { method }).then(({ status }) => status);
  // Asked twice to show that the fault is not used up; 500 is the status when the fault names
  // none.
  expect([await read("/services/account/initial"), await read("/services/account/initial")]).toEqual([
    500, 500,
  ]);
  // This path does not contain the fault's, and the next call differs in its method, so both get
  // the platform's own answer.
  expect(await read("/services/finance/payments")).toBe(401);
  expect(await read("/services/account/initial", "GET")).toBe(404);
  await fetch(`${origin}/platform/faults`, { method: "DELETE" });
  expect(await read("/services/account/initial")).toBe(401);
  // The cast lets a misspelt kind past the type checker. It has to be refused, or a test would run
  // without its trouble.
  expect((await cause({ kind: "refused" as "refuse", path: "" })).status).toBe(400);
});

test("a seed breaks the same fifth of the writes in every run, and no reads", () => {
  // Each list starts from a new switch, because the switch counts repeated calls and draws anew
  // for each count.
  function listKinds(seed: string, id: string) {
    const faults = createFaultSwitch();
    faults.scatter(seed, 0.2);
    expect(faults.take("GET", "/payments")).toBeUndefined();
    return Array.from({ length: 1000 }, () => faults.take("PUT", `/payments/${id}`)?.kind);
  }
  const kinds = listKinds("1", "sale-17");
  // Path segments with a digit are treated as alike, so both ids stand for the same call and meet
  // the same faults.
  expect(listKinds("1", "sale-99")).toEqual(kinds);
  expect(listKinds("2", "sale-17")).not.toEqual(kinds);
  const hits = kinds.filter((kind) => kind !== undefined);
  // A fifth of 1000 is 200, and 50 is about four standard deviations. With a fixed seed the
  // outcome does not vary between runs.
  expect(Math.abs(hits.length - 200)).toBeLessThan(50);
  expect(new Set(hits)).toEqual(new Set(["refuse", "drop", "cut"]));
});
