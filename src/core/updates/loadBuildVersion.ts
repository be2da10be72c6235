import type { BuildVersion } from "./VERSION.ts";

let version: Promise<BuildVersion> | undefined;

/** Never fails: a program that was not built counts as built when it was first asked. */
export function loadBuildVersion(): Promise<BuildVersion> {
  version ??= import("./VERSION.ts").then(({ VERSION }) => VERSION, describeNoBuild);
  return version;
}

function describeNoBuild(): BuildVersion {
  const now = new Date();
  return {
    timestamp: now.getTime(),
    commit: "dev",
    branch: "dev",
    semver: "0.0.0",
    buildDate: now.toISOString(),
    nodeVersion: "unknown",
  };
}
