import { vi } from "vitest";
import { causeFault } from "./causeFault.ts";

type Trouble = "lose the answer" | "refuse" | "stay away" | "hang";

interface TroubledCall {
  method: string;
  /** A part of the address. */
  address: string;
  /** Done, with an answer that the platform cuts off; refused, never arrived, or under way for ever. */
  trouble: Trouble;
  /** Troubled only after this one: whoever looks what became of a lost write cannot see it either. */
  next?: TroubledCall;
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
    if (call.trouble === "stay away") throw new TypeError("Failed to fetch");
    await causeFault({ method, path: new URL(url).pathname, kind: "cut", times: 1 });
    const answer = await realFetch(request);
    if (call.next) troubled.push(call.next);
    return answer;
  });
  return { sent, expectTrouble: (...calls: TroubledCall[]) => void troubled.push(...calls) };
}
