import { spawnSync } from "node:child_process";
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "vitest";
import { makeFixture } from "./source/makeFixture.ts";

test("a demo takes the settings that it is given, and none of a deployment", () => {
  const deployment = "VITE_FINANCE_SERVICE=https://finance.elsewhere.example\nVITE_PAGE_TITLE=Elsewhere";
  const cwd = makeFixture({
    "index.html": "%VITE_PAGE_TITLE% %VITE_FINANCE_SERVICE%",
    ".env.production": deployment,
    ".env.local": deployment,
  });
  const program = join(import.meta.dirname, "buildForLocalPlatform.ts");
  const env = { ...process.env, VITE_PAGE_TITLE: "Demo" };
  expect(spawnSync(process.execPath, [program, "built"], { cwd, env }).status).toBe(0);
  expect(readFileSync(join(cwd, "built/index.html"), "utf8")).toContain("Demo %VITE_FINANCE_SERVICE%");
});
