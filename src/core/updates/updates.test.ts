import { build } from "vite";
import { afterEach, expect, test, vi } from "vitest";
import { logger } from "../logging/logger.ts";
import { buildVersionPlugin } from "./buildVersionPlugin.ts";
import { compareVersions } from "./compareVersions.ts";
import { loadBuildVersion } from "./loadBuildVersion.ts";
import { fetchAndroidVersionConfig, fetchIosStoreVersion } from "./storeVersions.ts";

// Without this, the stubbed fetch and the spy on the logger would reach into later tests.
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

// Parts are compared as numbers, so 2 comes before 10. A missing part, or one that is no number
// such as "x", counts as 0.
test.each([
  ["2.0", "10.0", -1],
  ["1.10", "1.9", 1],
  ["1.2", "1.2.0", 0],
  ["1.2", "1.2.1", -1],
  ["1.x", "1.0", 0],
])("version %s against %s: %d", (a, b, expected) => {
  expect(compareVersions(a, b)).toBe(expected);
});

test("the stores tell the newest app, and a store that fails tells nothing", async () => {
  const error = vi.spyOn(logger, "error");
  const fetch = vi.fn();
  vi.stubGlobal("fetch", fetch);

  // A function makes a new Response for each call, since a body can be read only once.
  fetch.mockImplementation(async () => Response.json({ resultCount: 1, results: [{ version: "2.4.0" }] }));
  expect(await fetchIosStoreVersion()).toBe("2.4.0");
  fetch.mockImplementation(async () => Response.json({ resultCount: 0, results: [] }));
  expect(await fetchIosStoreVersion()).toBeNull();
  // The status is 200 but the body is no JSON, so parsing rejects and the catch turns that into
  // null.
  fetch.mockImplementation(async () => new Response("<!doctype html>"));
  expect(await fetchIosStoreVersion()).toBeNull();
  expect(error.mock.calls[0]?.[0]).toBe("Failed to fetch iOS store version:");
  expect(await fetchAndroidVersionConfig()).toBeNull();
});

test("a program that was not built has one version all the same", async () => {
  const version = await loadBuildVersion();
  expect(version).toMatchObject({ commit: "dev", semver: "0.0.0" });
  // The promise is kept in the module, so both calls give the same object, not just an equal one.
  expect(await loadBuildVersion()).toBe(version);
});

test("a build carries the very record that is served beside it", async () => {
  const result = await build({
    configFile: false,
    publicDir: false,
    logLevel: "silent",
    plugins: [buildVersionPlugin()],
    build: { write: false, lib: { entry: "src/core/updates/VERSION.ts", formats: ["es"] } },
  });
  const files = Array.isArray(result) ? (result[0]?.output ?? []) : [];
  const served = files.find((file) => file.type === "asset" && file.fileName === "version.json");
  const [program] = files.flatMap((file) => (file.type === "chunk" ? [file.code] : []));
  // Importing the chunk as a data URL runs it, so VERSION is what the built program itself would
  // see.
  const { VERSION } = await import(`data:text/javascript,${encodeURIComponent(program ?? "")}`);
  expect(VERSION.timestamp).toBeGreaterThan(Date.now() - 60_000);
  expect(served).toMatchObject({ source: JSON.stringify(VERSION) });
});
