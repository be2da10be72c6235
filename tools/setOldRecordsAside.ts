import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { fingerprintFiles } from "./fingerprintFiles.ts";

/**
 * Records that an older demo began would show a half-empty business: they are kept under another name, which is
 * returned, and the platform begins anew.
 */
export function setOldRecordsAside(
  file: string,
  seed = fingerprintFiles(["platform/seed/**", "platform/**/seed*.ts"]),
): string | undefined {
  const seedFile = `${file}.seed`;
  if (existsSync(seedFile) && readFileSync(seedFile, "utf8") === seed) return undefined;
  const aside = existsSync(file) ? `${file}.${new Date().toISOString().replace(/\D/g, "")}` : undefined;
  for (const part of ["", "-wal", "-shm"]) {
    if (aside !== undefined && existsSync(file + part)) renameSync(file + part, aside + part);
  }
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(seedFile, seed);
  if (aside !== undefined)
    console.log(`The demo business has changed and begins anew; your old one is in ${aside}.`);
  return aside;
}
