/*
 * Checks readSettings with made-up variables and a made-up origin, then holds the names derived
 * from SETTINGS against the example file.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { readSettings, SETTINGS, toVariableName } from "./settings.ts";

test("a deployment's variables win, blank ones do not, and addresses of the own origin become whole", () => {
  const settings = readSettings(
    { VITE_ACCOUNT_SERVICE: "https://account.test/v1", VITE_HELP_SERVICE: " ", VITE_PUBLIC_ADDRESS: "/app/" },
    "https://dashboard.test",
  );
  // The blank help variable counts as not given, so the default path is taken and gets the origin
  // in front. The region does not begin with a slash and stays as it is.
  expect(settings).toMatchObject({
    accountService: "https://account.test/v1",
    helpService: "https://dashboard.test/services/help",
    publicAddress: "https://dashboard.test/app/",
    identityRegion: "ap-southeast-1",
  });
});

test(".env.example lists exactly the settings that are read", () => {
  const example = readFileSync(new URL("../../../.env.example", import.meta.url), "utf8");
  const listed = [...example.matchAll(/^(VITE_\w+)=/gm)].map(([, name]) => name);
  // Sorting makes the order in the file irrelevant, but a variable listed twice still fails.
  expect(listed.sort()).toEqual(Object.keys(SETTINGS).map(toVariableName).sort());
});
