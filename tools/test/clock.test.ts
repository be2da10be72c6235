import { expect, inject, test, vi } from "vitest";

test("tests begin at the one moment and in the one zone, also after they have faked the time", () => {
  vi.useFakeTimers({ now: 0 });
  vi.useRealTimers();
  vi.setSystemTime(0);
  vi.useRealTimers();
  for (const now of [Date.now(), Date.parse(new Date().toISOString())]) {
    expect(now - inject("firstMoment")).toSatisfy((passed: number) => passed >= 0 && passed < 120_000);
  }
  expect(new Date(0).getTime()).toBe(0);
  expect(Intl.DateTimeFormat().resolvedOptions().timeZone).toBe("Asia/Kuala_Lumpur");
});
