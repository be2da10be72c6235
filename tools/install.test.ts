/*
 * Runs the real `install.mjs` as separate processes in a temporary folder, with a small script in
 * the place of npm. That script notes in the file `events` when it begins and ends, and the tests
 * judge by this log and by exit codes. They check that commands at the same moment share one
 * install, and that an install broken off leaves no npm process behind and does not hinder the
 * next.
 */
import { type ChildProcess, spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";

/** Plays npm: as there, the list of what is installed is written before everything is. */
const NPM = `
  const { appendFileSync, cpSync, mkdirSync, rmSync, symlinkSync } = require("node:fs");
  const note = (event) => appendFileSync("events", process.argv[2] + " " + event + "\\n");
  note("begins " + process.pid);
  rmSync("node_modules", { recursive: true, force: true });
  mkdirSync("node_modules/node/bin", { recursive: true });
  symlinkSync(process.execPath, "node_modules/node/bin/node");
  cpSync("package-lock.json", "node_modules/.package-lock.json");
  const { NPM_TAKES, NPM_UNPACKS } = process.env;
  if (NPM_UNPACKS) Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, Number(NPM_UNPACKS));
  setTimeout(() => note("ends"), Number(NPM_TAKES));
`;

function openClone() {
  const cwd = mkdtempSync(join(tmpdir(), "orvella-install-"));
  onTestFinished(() => rmSync(cwd, { recursive: true, force: true }));
  writeFileSync(join(cwd, "npm.cjs"), NPM);
  writeFileSync(join(cwd, "package-lock.json"), '{ "packages": { "a": { "version": "1.0.0" } } }');
  const npm = { npm_execpath: join(cwd, "npm.cjs"), npm_node_execpath: process.execPath };
  return {
    /** While npm unpacks, it notices nothing. */
    install: (milliseconds: number, unpacking = 0): ChildProcess =>
      spawn(process.execPath, [join(import.meta.dirname, "install.mjs")], {
        cwd,
        env: {
          ...process.env,
          ...npm,
          NPM_TAKES: String(milliseconds),
          NPM_UNPACKS: unpacking ? String(unpacking) : "",
        },
      }),
    // The flag `a+` creates a missing file, so before the first event this gives an empty text
    // instead of an error.
    readEvents: () => readFileSync(join(cwd, "events"), { encoding: "utf8", flag: "a+" }),
  };
}

const WHOLE_INSTALL = /^ci begins \d+\nci ends\ninstall begins \d+\ninstall ends\n$/;

test("of two commands at once one installs, and both go on when it is done", async () => {
  const { install, readEvents } = openClone();
  // Each reads the log the moment it ends, so a command that went on before the install was done
  // would show a shorter one.
  const ends = [install(200), install(200)].map(async (command) => {
    const [status] = await once(command, "close");
    return [status, readEvents()];
  });
  for (const end of await Promise.all(ends)) expect(end).toEqual([0, expect.stringMatching(WHOLE_INSTALL)]);
});

// SIGKILL leaves `install.mjs` no time to clean up, so the npm process has to notice the lost
// parent itself. In the second case it is blocked and cannot, so `install.mjs` has to kill it.
test.each([
  ["killed", "SIGKILL", 0],
  ["broken off while npm unpacks", "SIGINT", 60_000],
] as const)(
  "an install that is %s ends at once, and the next command installs anew",
  async (_, signal, unpacking) => {
    const { install, readEvents } = openClone();
    const first = install(600_000, unpacking);
    await expect.poll(readEvents).toMatch(/begins \d+\n/);
    const started = readEvents();
    first.kill(signal);
    // From `ci begins 1234` and its line break the last part is the number, and `Number` ignores
    // the break.
    await expect.poll(() => isRunning(Number(started.split(" ").at(-1)))).toBe(false);
    expect((await once(install(0), "close"))[0]).toBe(0);
    expect(readEvents().replace(started, "")).toMatch(WHOLE_INSTALL);
  },
);

function isRunning(pid: number): boolean {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
}
