// Makes dist/ what the sources say, and does nothing where it already is.
import { spawnSync } from "node:child_process";
import { createHash } from "node:crypto";
import { globSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";

const ROOT = fileURLToPath(new URL("..", import.meta.url));
const SOURCES = [
  "{src,contracts,public}/**",
  "{index.html,vite.config.ts,package-lock.json,.env*}",
  "tools/indexPagePlugin.ts",
];
/** Says what dist/ was built from. Every build empties dist/, so it cannot outlive the build it speaks of. */
const FINGERPRINT_FILE = `${ROOT}dist/.vite/sources.txt`;

/** Throws what the build tool said when the sources do not build. */
export function buildDashboard(): void {
  const sources = fingerprintSources();
  if (sources === readFingerprint()) return;
  const { status, stdout, stderr } = spawnSync(
    process.execPath,
    ["node_modules/vite/bin/vite.js", "build", "--logLevel", "warn"],
    // A test run's own NODE_ENV would bring the slow development code of the libraries into the build.
    { cwd: ROOT, encoding: "utf8", env: { ...process.env, NODE_ENV: "production" } },
  );
  if (status !== 0) throw new Error(`${stdout}${stderr}`.trim());
  writeFileSync(FINGERPRINT_FILE, sources);
}

function fingerprintSources(): string {
  const hash = createHash("sha256");
  for (const file of globSync(SOURCES, { cwd: ROOT }).sort()) {
    if (statSync(ROOT + file).isFile()) hash.update(`\0${file}\0`).update(readFileSync(ROOT + file));
  }
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith("VITE_"));
  return hash.update(JSON.stringify(settings.sort())).digest("hex");
}

function readFingerprint(): string | undefined {
  try {
    return readFileSync(FINGERPRINT_FILE, "utf8");
  } catch {
    return undefined;
  }
}
