// Every call of the contracts, whatever is added to them, is refused to whom it is not meant for.
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { afterAll, expect, test, vi } from "vitest";
import { PAYMENT_OPERATION } from "../../contracts/payments.ts";
import { IDENTITY_ADDRESS } from "../../contracts/serviceAddresses.ts";
import { createPlatform } from "../createPlatform.ts";
import { openToken } from "../openClient.ts";
import { DEMO_BUSINESS_ID as DEMO } from "../seed/demo/DEMO_BUSINESS.ts";
import { OPEN_CALLS } from "./OPEN_CALLS.ts";
import { createSampleBody, findIds, SAMPLE_CALLS, type SampleCall } from "./sampleCalls.ts";

/** A second business with the same records under the same ids, whose owner is the stranger here. */
const TWIN = "twin-salon";
const STRANGER = "owner@twin.example";
const MARK = "for the people of the demo alone";

// Bodies that serve every call keep to no contract, of which the platform complains.
vi.spyOn(console, "error").mockReturnValue();

const folder = mkdtempSync(join(tmpdir(), "every-call-"));
const file = join(folder, "records");
const platform = createPlatform({ file });
const records = new DatabaseSync(file, { timeout: 5000 });
afterAll(() => {
  records.close();
  platform.close();
  rmSync(folder, { recursive: true });
});

records.exec(`
  INSERT INTO records SELECT kind, replace(scope, '${DEMO}', '${TWIN}'), replace(id, '${DEMO}', '${TWIN}'), at,
    branch, name, replace(body, '${DEMO}', '${TWIN}') FROM records WHERE scope LIKE '${DEMO}%';
  UPDATE records SET body = json_set(body, '$.mark', '${MARK}') WHERE scope LIKE '${DEMO}%';
  CREATE TABLE touched (record TEXT);
  CREATE TRIGGER added AFTER INSERT ON records WHEN new.scope LIKE '${DEMO}%'
    BEGIN INSERT INTO touched VALUES (new.kind || ' ' || new.id); END;
  CREATE TRIGGER changed AFTER UPDATE ON records WHEN old.scope LIKE '${DEMO}%'
    BEGIN INSERT INTO touched VALUES (old.kind || ' ' || old.id); END;
  CREATE TRIGGER removed AFTER DELETE ON records WHEN old.scope LIKE '${DEMO}%'
    BEGIN INSERT INTO touched VALUES (old.kind || ' ' || old.id); END;
`);
const attributes = { "custom:businessId": TWIN, "custom:userId": "aisyah" };
platform.identity.ensureAccount({ email: STRANGER, password: "Salon-Demo-1", attributes });
const token = openToken(platform, STRANGER);

const IDS: Record<string, Record<string, string>> = {
  [DEMO]: findIds(platform.store, DEMO),
  [TWIN]: findIds(platform.store, TWIN),
};

/** What some writes are to do decides on the right that they need, and a list is asked for all that it has. */
const listOperations = ({ method }: SampleCall) =>
  method === "PUT" ? ["create", "update", ...Object.values(PAYMENT_OPERATION)] : ["update", LIST_ALL];
const LIST_ALL = "list all";

interface Asked {
  /** The business that the address names, the one whose records it names, and the one that the rest names. */
  path: string;
  record?: string;
  body: string;
  operation?: string;
  isSignedIn?: boolean;
}

async function ask({ name, method, fillAddress }: SampleCall, asked: Asked) {
  const { path: business, body, record = body, operation = "update", isSignedIn = true } = asked;
  const ids = { ...IDS[record], businessId: business, id: business, merchantId: business };
  const sent =
    operation === LIST_ALL
      ? { businessId: body }
      : createSampleBody(IDS[body] ?? {}, operation, platform.now());
  const answer = await platform.handle(
    new Request(`http://localhost${fillAddress(ids)}?businessId=${body}&recurring=false`, {
      method,
      headers: isSignedIn ? { Authorization: `Bearer ${token}` } : {},
      ...(method === "GET" ? {} : { body: JSON.stringify(sent) }),
    }),
  );
  if (!(answer instanceof Response) || answer.status >= 500) throw new Error(`${name} fails`);
  return { status: answer.status, text: await answer.text() };
}

/** Which of the demo's records have been written since this was asked last. */
function takeTouched() {
  const touched = records.prepare("SELECT DISTINCT record FROM touched").all();
  if (touched.length > 0) records.exec("DELETE FROM touched");
  return touched.map(({ record }) => record);
}

test("without a sign-in only the open calls answer", async () => {
  const answering: string[] = [];
  for (const call of SAMPLE_CALLS) {
    const { status } = await ask(call, { path: DEMO, body: DEMO, isSignedIn: false });
    if (status !== 401) answering.push(call.name);
  }
  for (const name of platform.identity.calls) {
    const request = new Request(`http://localhost${IDENTITY_ADDRESS}`, {
      method: "POST",
      headers: { "X-Amz-Target": `Identity.${name}` },
      body: JSON.stringify({ AccessToken: "forged" }),
    });
    const { message = "" } = await (await platform.identity.handle(request)).json();
    if (!message.startsWith("Access Token is invalid")) answering.push(`identity ${name}`);
  }
  expect(answering.toSorted()).toEqual(Object.keys(OPEN_CALLS.everybody).toSorted());
});

test("the owner of another business is refused by all but the open calls", async () => {
  const answering = new Set<string>();
  for (const call of SAMPLE_CALLS) {
    for (const operation of listOperations(call)) {
      const { status } = await ask(call, { path: DEMO, body: DEMO, operation });
      if (status !== 403) answering.add(call.name);
    }
    if (!/\{(businessId|id|merchantId)\}/.test(call.name)) continue;
    const { status } = await ask(call, { path: DEMO, body: TWIN });
    if (status !== 403) answering.add(call.name);
  }
  const open = Object.keys({ ...OPEN_CALLS.everybody, ...OPEN_CALLS.signedIn });
  expect([...answering].toSorted()).toEqual(open.filter((name) => !name.startsWith("identity")).toSorted());
  expect(takeTouched()).toEqual([]);
});

const MIXTURES = [
  { record: TWIN, body: DEMO },
  { record: DEMO, body: DEMO },
  { record: DEMO, body: TWIN },
];

test("from a business of one's own, no id leads to the records of another", async () => {
  let accepted = 0;
  for (const call of SAMPLE_CALLS) {
    for (const operation of listOperations(call)) {
      for (const named of MIXTURES) {
        const { status, text } = await ask(call, { path: TWIN, ...named, operation });
        expect(text, `${call.name} ${operation}`).not.toContain(MARK);
        expect(takeTouched(), `${call.name} ${operation}`).toEqual([]);
        if (status < 300) accepted += 1;
      }
    }
  }
  // Else the calls were refused for another reason, and the above says nothing.
  expect(accepted).toBeGreaterThan(500);
});
