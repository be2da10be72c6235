// A run of the test runner: `node tools/test/runVitest.ts REPORT run --project=logic` writes down what became of each
// file, and the exit code tells of what went wrong beside the tests.
import { writeFileSync } from "node:fs";
import type { TestError } from "vitest";
import { parseCLI, type Reporter, startVitest, type TestModule } from "vitest/node";
import type { TestedFile } from "./runTests.ts";

const [report = "", ...words] = process.argv.slice(2);

const writeReport: Reporter = {
  onTestRunEnd(files, errorsOutside) {
    writeFileSync(report, JSON.stringify(files.map(describeFile)));
    // Later troubles, such as that of a browser which does not close, set it again.
    process.exitCode = errorsOutside.length > 0 ? 1 : 0;
  },
};

function describeFile(module: TestModule): TestedFile {
  const { children, relativeModuleId: file } = module;
  const passed = [...children.allTests("passed")].map(({ fullName }) => fullName);
  const failed = [...children.allTests("failed")].map((test) => ({
    test: test.fullName,
    reason: explain(test.result().errors?.[0]),
  }));
  // Those of the file itself, and of what runs before and after its tests.
  const [error] = [module, ...children.allSuites()].flatMap((part) => part.errors());
  const hasEnded = module.state() === "passed" || module.state() === "skipped";
  if (error || (!hasEnded && failed.length === 0)) {
    failed.push({ test: "", reason: explain(error) });
  }
  return { file, passed, failed };
}

const explain = (error?: TestError): string =>
  error ? [error.message, error.cause?.message].filter(Boolean).join(" ") : "It did not come to its end.";

const { filter, options } = parseCLI(["vitest", ...words]);
const vitest = await startVitest(filter, { ...options, reporters: ["dot", writeReport] });
await vitest.exit();
