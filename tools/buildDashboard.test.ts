/*
 * Builds the dashboard once, while the tests are being collected, and checks the files in the
 * resulting folder. One test parses the scripts for an `await` outside any function, the other
 * looks for hidden files and missing licences. Both read the same folder, so neither may change
 * it.
 */
import { globSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { parseSync, Visitor } from "vite";
import { expect, test } from "vitest";
import { buildDashboard } from "./buildDashboard.ts";

const folder = buildDashboard();

test("no built module waits at its top level, where Safari may wait for ever", () => {
  const scripts = globSync("**/*.js", { cwd: folder });
  // Without this an empty folder would pass.
  expect(scripts).toContain("page-worker.js");
  expect(scripts.filter((file) => waitsAtTopLevel(readFileSync(join(folder, file), "utf8")))).toEqual([]);
  // Proves the detector itself: the `await` inside the function is fine, the `for await` after it
  // is not.
  expect(waitsAtTopLevel("const wait = async () => { await 1; }; for await (const one of []);")).toBe(true);
});

test("a copy of the build has everything, also the licences of what passes the bundler by", () => {
  // The pattern finds names that begin with a dot, which copying may leave out.
  expect(globSync("**/.*", { cwd: folder })).toEqual([]);
  const licences = readFileSync(join(folder, "licences.txt"), "utf8");
  const icons = "@phosphor-icons/core";
  const fonts = ["@fontsource-variable/inter", "@expo-google-fonts/noto-sans-thai"];
  for (const name of ["react", "yoga-layout", icons, ...fonts]) {
    expect(licences).toMatch(new RegExp(`^${name} \\d`, "m"));
  }
});

/**
 * Counts the functions around each place during the walk; a depth of zero means the top level. The
 * text search first spares most parsing.
 */
function waitsAtTopLevel(code: string): boolean {
  if (!code.includes("await")) return false;
  let functions = 0;
  let waits = false;
  const enter = () => void functions++;
  const leave = () => void functions--;
  const check = () => {
    waits ||= functions === 0;
  };
  new Visitor({
    FunctionDeclaration: enter,
    "FunctionDeclaration:exit": leave,
    FunctionExpression: enter,
    "FunctionExpression:exit": leave,
    ArrowFunctionExpression: enter,
    "ArrowFunctionExpression:exit": leave,
    AwaitExpression: check,
    // `for await` has no `AwaitExpression` of its own, only a mark on the loop.
    ForOfStatement: (loop) => loop.await && check(),
  }).visit(parseSync("built.js", code).program);
  return waits;
}
