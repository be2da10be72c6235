import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { TestProject } from "vitest/node";
import { createPlatform } from "../platform/createPlatform.ts";
import { buildDashboard } from "../tools/buildDashboard.ts";

declare module "vitest" {
  export interface ProvidedContext {
    /** The file of a platform that nobody has used yet. A copy of it is there sooner than a new one. */
    untouchedRecords: string;
  }
}

/** Every journey, and whatever is run after them, uses this one build. */
export function setup({ provide }: TestProject) {
  buildDashboard();
  const folder = mkdtempSync(join(tmpdir(), "journeys-"));
  const file = join(folder, "records");
  createPlatform({ file }).close();
  provide("untouchedRecords", file);
  return () => rmSync(folder, { recursive: true, force: true });
}
