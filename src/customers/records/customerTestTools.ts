// For tests: customers of the demo business, and answers that get lost on their way.
import { vi } from "vitest";
import type { Customer } from "../../../contracts/records/Customer.ts";
import { SALON } from "../../core/session/sessionTestTools.tsx";
import { callGetCustomer, callUpsertCustomer } from "./customerCalls.ts";

export const BRANCH = "bangsar";

export const makeName = () => `Test ${crypto.randomUUID()}`;

export const addCustomer = (fields: Partial<Customer> = {}): Promise<Customer> =>
  callUpsertCustomer({
    customer: { customerId: "create", customerName: makeName(), ...fields },
    businessId: SALON,
    branchId: BRANCH,
    create: true,
  });

export const readCustomer = (customerId: string) => callGetCustomer({ businessId: SALON, customerId });

type Trouble = "lose the answer" | "refuse" | "stay away" | "hang";

interface TroubledCall {
  method: string;
  /** A part of the address. */
  address: string;
  /** Done without an answer, refused, never arrived, or under way for ever. */
  trouble: Trouble;
}

/** Sees what this page sends, and lets single calls of it run into trouble, each of them once. */
export function watchCalls(...troubled: TroubledCall[]) {
  const realFetch = window.fetch;
  const sent: { method: string; address: string; body: string }[] = [];
  vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    const request = new Request(input, init);
    const { method, url } = request;
    sent.push({ method, address: url, body: await request.clone().text() });
    const index = troubled.findIndex((call) => call.method === method && url.includes(call.address));
    const [call] = index < 0 ? [] : troubled.splice(index, 1);
    if (call === undefined) return realFetch(request);
    if (call.trouble === "refuse") return Response.json({ message: "Not today" }, { status: 409 });
    if (call.trouble === "hang") return new Promise(() => {});
    if (call.trouble === "lose the answer") await realFetch(request);
    throw new TypeError("Failed to fetch");
  });
  return { sent, expectTrouble: (...calls: TroubledCall[]) => void troubled.push(...calls) };
}
