// Makes dist/ what the sources say, and does nothing where it already is.
import { spawnSync } from "node:child_process";
import { createHash } from "node:crypto";
import { globSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { whileLocked } from "./whileLocked.ts";

const ROOT = fileURLToPath(new URL("..", import.meta.url));
const SOURCES = [
  "{src,contracts,public}/**",
  "{index.html,vite.config.ts,package-lock.json,.env*}",
  "tools/*Plugin.ts",
];
/** Says what dist/ was built from. */
const FINGERPRINT_FILE = `${ROOT}dist/.vite/sources.txt`;

/** How long a page that is open during a build can go on loading what belongs to it. */
const KEPT_AFTER_BUILD = 60 * 60 * 1000;

/** Throws what the build tool said when the sources do not build. */
export function buildDashboard(): void {
  whileLocked(`${ROOT}.local/build.lock`, () => {
    const sources = fingerprintSources();
    if (sources === readFingerprint()) return;
    rmSync(FINGERPRINT_FILE, { force: true });
    const buildStart = Date.now();
    const { status, stdout, stderr } = spawnSync(
      process.execPath,
      ["node_modules/vite/bin/vite.js", "build", "--logLevel", "warn", "--emptyOutDir=false"],
      // A test run's own NODE_ENV would bring the slow development code of the libraries into the build.
      { cwd: ROOT, encoding: "utf8", env: { ...process.env, NODE_ENV: "production" } },
    );
    if (status !== 0) throw new Error(`${stdout}${stderr}`.trim());
    removeOldFiles(buildStart);
    writeFileSync(FINGERPRINT_FILE, sources);
  });
}

/** Every build writes all its files anew, so what is older belongs to earlier ones. */
function removeOldFiles(buildStart: number): void {
  for (const file of globSync("dist/**", { cwd: ROOT })) {
    const status = statSync(ROOT + file);
    const oldest = dirname(file) === join("dist", "assets") ? buildStart - KEPT_AFTER_BUILD : buildStart;
    if (status.isFile() && status.mtimeMs < oldest) rmSync(ROOT + file);
  }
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
