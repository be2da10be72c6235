import { expect, test } from "vitest";
import { judge } from "./runTests.ts";

const late = (name: string) => ({ test: name, reason: "expected 1\n  to be 2" });

test.each([
  ["passes", { passed: ["one", "two"], failed: [] }, 0, ["a.test.ts > two: expected 1 to be 2"]],
  ["fails again", { passed: ["one"], failed: [late("two")] }, 1, []],
  ["is not there any more", { passed: ["one"], failed: [] }, 1, []],
  ["passes while another one fails", { passed: ["two"], failed: [late("one")] }, 1, [expect.any(String)]],
  ["is in a file that cannot be loaded", { passed: [], failed: [late("")] }, 2, []],
])("a test that has failed and in the second try %s", (_, again, failures, passedLate) => {
  const others = { file: "b.test.ts", passed: ["three"], failed: [] };
  const first = [{ file: "a.test.ts", passed: ["one"], failed: [late("two")] }, others];
  const judged = judge(first, [{ file: "a.test.ts", ...again }]);
  expect(judged.files[0]?.failed).toHaveLength(failures);
  expect(judged.files[1]).toBe(others);
  expect(judged.passedLate).toEqual(passedLate);
});

test("a file that could not be loaded has passed only once a test of it has run", () => {
  const first = [{ file: "a.test.ts", passed: [], failed: [late("")] }];
  const tryAgain = (passed: string[]) => judge(first, [{ file: "a.test.ts", passed, failed: [] }]);
  expect(tryAgain([]).files[0]?.failed).toHaveLength(1);
  expect(tryAgain(["one"])).toMatchObject({
    files: [{ failed: [] }],
    passedLate: ["a.test.ts: expected 1 to be 2"],
  });
});
