import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { TestProject } from "vitest/node";
import { createPlatform } from "../platform/createPlatform.ts";
import { buildDashboard } from "../tools/buildDashboard.ts";

declare module "vitest" {
  export interface ProvidedContext {
    builtFiles: string;
    /** The file of a platform that nobody has used yet. A copy of it is there sooner than a new one. */
    untouchedRecords: string;
  }
}

/** The journeys of a run share this build, unless one needs other settings. */
export function setup(project: TestProject) {
  project.provide("builtFiles", buildDashboard());
  const folder = mkdtempSync(join(tmpdir(), "journeys-"));
  const file = join(folder, "records");
  createPlatform({ file, now: () => project.getProvidedContext().firstMoment / 1000 }).close();
  project.provide("untouchedRecords", file);
  return () => rmSync(folder, { recursive: true, force: true });
}
