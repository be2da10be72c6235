/*
 * Checks what a write tells its caller when its answer is lost, the service fails or the device is
 * offline, and that a retry makes no second record.
 */
import { expect, test, vi } from "vitest";
import { createSingleWrite, NotSent, OutcomeUnknown, settleWrite } from "./lostAnswers.ts";
import { ServiceRefusal } from "./takeAnswer.ts";

const lost = new TypeError("Failed to fetch");
/**
 * 500 counts as a failing service, not as a lost answer, which only 504 would be.
 */
const broken = new ServiceRefusal(500, { message: "Out of order" });
const refused = new ServiceRefusal(409, { message: "Not today" });

test("a failure after which the work may be done is looked into before it is told", async () => {
  const fail = (failure: Error) => () => Promise.reject(failure);
  const look = { done: async () => "done", open: async () => undefined, fails: fail(broken) };
  // Catches the failure as a value, so that `toBe` can check that the very same error comes
  // through.
  const settle = (failure: Error, found: keyof typeof look) =>
    settleWrite<string>(fail(failure), look[found]).catch((told: unknown) => told);

  expect(await settle(lost, "done")).toBe("done");
  expect(await settle(lost, "open")).toBe(lost);
  expect(await settle(lost, "fails")).toBeInstanceOf(OutcomeUnknown);
  // The browser has sent it twice: the first answer was lost, and the second call met a broken service.
  expect(await settle(broken, "done")).toBe("done");
  expect(await settle(broken, "open")).toBe(broken);
  expect(await settle(broken, "fails")).toBe(broken);
  // A refusal is final: `findDone` would answer "done" here, but it is not asked.
  expect(await settle(refused, "done")).toBe(refused);
});

test("what was begun without a network has done nothing, and nobody looks for it", async () => {
  vi.stubGlobal("navigator", { onLine: false });
  const look = vi.fn(async () => "done");
  await expect(settleWrite(() => Promise.reject(lost), look)).rejects.toBeInstanceOf(NotSent);
  expect(look).not.toHaveBeenCalled();
  vi.unstubAllGlobals();
});

test("a record that a broken service has made all the same is not made again", async () => {
  const made: string[] = [];
  let isBroken = true;
  const write = createSingleWrite<string, string>({
    async send(name, done) {
      // Counts only what is made anew; with `done` the call is a change.
      if (!done) made.push(name);
      if (isBroken) throw broken;
      return name;
    },
    findDone: async (name) => (isBroken ? Promise.reject(broken) : made.find((one) => one === name)),
    isRetry: (name, earlier) => name === earlier,
  });
  // The record is made before the failure, and looking for it fails as well, so the write stays
  // unsettled.
  await expect(write("Mei")).rejects.toBe(broken);
  isBroken = false;
  // The retry finds "Mei" first and sends it as `done`, so `made` still has one entry.
  expect([await write("Mei"), made]).toEqual(["Mei", ["Mei"]]);
});
