// Tells the program which build it is, and serves the same record beside it: open pages ask there for a newer one.
import { execFileSync } from "node:child_process";
import { readFileSync } from "node:fs";
import type { Plugin } from "vite";
import type { BuildVersion } from "./VERSION.ts";

const FILE = "version.json";

export function buildVersionPlugin(): Plugin {
  const version = JSON.stringify(describeBuild());
  return {
    name: "build-version",
    config: () => ({ define: { __BUILD_VERSION__: version } }),
    generateBundle() {
      this.emitFile({ type: "asset", fileName: FILE, source: version });
    },
    configureServer(server) {
      server.middlewares.use(`/${FILE}`, (_incoming, outgoing) => {
        outgoing.setHeader("Content-Type", "application/json").end(version);
      });
    },
  };
}

function describeBuild(): BuildVersion {
  const now = new Date();
  const { version } = JSON.parse(readFileSync("package.json", "utf8")) as { version: string };
  return {
    timestamp: now.getTime(),
    commit: askGit("--short"),
    branch: askGit("--abbrev-ref"),
    semver: version,
    buildDate: now.toISOString(),
    nodeVersion: process.version,
  };
}

/** The sources may also come without their history. */
function askGit(form: string): string {
  try {
    return execFileSync("git", ["rev-parse", form, "HEAD"], { encoding: "utf8", stdio: "pipe" }).trim();
  } catch {
    return "unknown";
  }
}
