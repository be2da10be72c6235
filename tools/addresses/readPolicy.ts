import { readFileSync } from "node:fs";
import { join } from "node:path";
import { SCRIPT_HASHES } from "../indexPagePlugin.ts";

const README = join(import.meta.dirname, "../../README.md");

/** The Content-Security-Policy that the README asks a server for, as it is for these built files. */
export function readPolicy(builtFiles: string): string {
  const [policy] = /(?<=^```\n)default-src .*?(?=^```$)/ms.exec(readFileSync(README, "utf8")) ?? [];
  if (policy === undefined) throw new Error("The README has no Content-Security-Policy any more.");
  const hashes = readFileSync(join(builtFiles, SCRIPT_HASHES), "utf8");
  // Here the services, files and the booking site have the same origin.
  const local = policy.replace("SCRIPT-HASHES", hashes).replaceAll("https://*.example.com", "'self'");
  return local.replace(/\s+/g, " ").trim();
}
