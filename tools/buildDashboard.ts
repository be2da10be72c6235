// Builds the dashboard into a folder that is named after its sources and never changes afterwards, so that an edit
// or another build cannot pull files from under a journey. Whoever has the same sources shares the folder.
import { spawnSync } from "node:child_process";
import { randomUUID } from "node:crypto";
import { existsSync, readdirSync, renameSync, rmSync, statSync, utimesSync } from "node:fs";
import { join } from "node:path";
import { fingerprintFiles } from "./fingerprintFiles.ts";
import { readMachineTime } from "./test/shiftClock.ts";
import { whileLocked } from "./whileLocked.ts";

const ROOT = join(import.meta.dirname, "..");
const BUILDS = join(ROOT, ".local/builds");
const SOURCES = [
  "{src,contracts,rules,public}/**",
  "{index.html,vite.config.ts,tsconfig.json,package-lock.json}",
  "tools/*Plugin.ts",
];
const KEPT_UNUSED = 30 * 60 * 1000;

/** Returns the folder with the built files. Throws what the build tool said when the sources do not build. */
export function buildDashboard(variables: Record<`VITE_${string}`, string> = {}): string {
  const folder = whileLocked(join(ROOT, ".local/build.lock"), () => {
    const built = findOrBuild({ ...process.env, ...variables });
    markUsed(built);
    removeUnusedBuilds();
    return built;
  });
  setInterval(() => markUsed(folder), KEPT_UNUSED / 10).unref();
  return folder;
}

function findOrBuild(env: NodeJS.ProcessEnv): string {
  const folder = nameFolder(env);
  if (existsSync(folder)) return folder;
  const draft = join(BUILDS, randomUUID());
  const { status, stdout, stderr } = spawnSync(
    process.execPath,
    ["tools/buildForLocalPlatform.ts", draft],
    // A test run's own NODE_ENV would bring the slow development code of the libraries into the build.
    { cwd: ROOT, encoding: "utf8", env: { ...env, NODE_ENV: "production" } },
  );
  if (status !== 0) throw new Error(`${stdout}${stderr}`.trim());
  // After an edit in between, nobody can say which sources it holds: it serves this once.
  if (nameFolder(env) !== folder) return draft;
  renameSync(draft, folder);
  return folder;
}

function nameFolder(env: NodeJS.ProcessEnv): string {
  const settings = Object.entries(env).filter(([name]) => name.startsWith("VITE_"));
  return join(BUILDS, fingerprintFiles(SOURCES, JSON.stringify(settings.sort())));
}

function markUsed(folder: string): void {
  const seconds = readMachineTime() / 1000;
  if (existsSync(folder)) utimesSync(folder, seconds, seconds);
}

function removeUnusedBuilds(): void {
  for (const folder of readdirSync(BUILDS).map((name) => join(BUILDS, name))) {
    if (statSync(folder).mtimeMs < readMachineTime() - KEPT_UNUSED) rmSync(folder, { recursive: true });
  }
}
