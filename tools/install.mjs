// Installs what the lock file names, and does nothing where that is already there. Runs before every npm
// script, on whatever Node.js the machine has (18 and later), hence plain JavaScript without packages.
import { spawn } from "node:child_process";
import { mkdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { setTimeout } from "node:timers/promises";

/** Holds the number of the process that installs, and stays behind when that was broken off. */
const INSTALLER = ".local/installer";
const SIGN_OF_LIFE = 1000; // milliseconds
/** With this before npm, it ends with everything that it has started, soon after a parent that was killed. */
const END_WITH_PARENT =
  'process.once("disconnect", () => process.kill(0, "SIGKILL")).channel.unref(); require(process.argv[1]);';

let isWaiting = false;
for (;;) {
  const installer = readInstaller();
  if (installer === undefined && isInstalled()) break;
  if (installer === process.pid) {
    await install();
    rmSync(INSTALLER, { force: true });
    break;
  }
  if (installer !== undefined && isAtWork(installer)) {
    if (!isWaiting) console.log(`Process ${installer} is installing the packages; this one waits for it.`);
    isWaiting = true;
    await setTimeout(SIGN_OF_LIFE);
  } else {
    signIn();
    // Whoever comes at the same moment signs in as well, and the last one installs.
    await setTimeout(SIGN_OF_LIFE / 2);
  }
}

function readInstaller() {
  try {
    return Number(readFileSync(INSTALLER, "utf8"));
  } catch {
    return undefined;
  }
}

function signIn() {
  mkdirSync(dirname(INSTALLER), { recursive: true });
  writeFileSync(INSTALLER, String(process.pid));
}

/** The system may have given the number of an ended process to another one, which gives no sign of life here. */
function isAtWork(pid) {
  try {
    process.kill(pid, 0);
    return Date.now() - statSync(INSTALLER).mtimeMs < 20 * SIGN_OF_LIFE;
  } catch {
    return false;
  }
}

function isInstalled() {
  const wanted = readPackages("package-lock.json");
  const installed = readPackages("node_modules/.package-lock.json");
  return Object.entries(wanted).every(([path, { version, optional }]) => {
    if (path === "") return true;
    const present = installed[path];
    // Optional packages are those of other operating systems.
    return present === undefined ? optional === true : present.version === version;
  });
}

function readPackages(file) {
  try {
    return JSON.parse(readFileSync(file, "utf8")).packages;
  } catch {
    return {};
  }
}

async function install() {
  console.log("Installing packages. The first time takes about a minute.");
  for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.once(signal, () => process.exit(1));
  const parent = process.ppid;
  const timer = setInterval(() => (process.ppid === parent ? signIn() : process.exit(1)), SIGN_OF_LIFE);
  const { npm_node_execpath: node = process.execPath, npm_execpath: npm } = process.env;
  await run(node, npm, "ci");
  // On an old Node.js npm leaves out packages that want a newer one, a part of the build tool among them.
  // The Node.js that has just been installed brings them in.
  await run("node_modules/node/bin/node", npm, "install", "--no-save");
  clearInterval(timer);
}

async function run(node, npm, ...command) {
  if (npm === undefined) stop('Packages are missing; "npm start" installs them.');
  // The lock file says which version it is: what npm keeps of it from another time is as good as new. The tools that
  // build belong to it, also where NODE_ENV has npm leave them out.
  const options = ["--include=dev", "--prefer-offline", "--no-audit", "--no-fund", "--loglevel=error"];
  const output = [];
  const child = spawn(node, ["--eval", END_WITH_PARENT, npm, ...command, ...options], {
    detached: true,
    stdio: ["ignore", "pipe", "pipe", "ipc"],
  });
  // While npm unpacks it may not notice for seconds that it is alone, and the next install would meet it.
  const end = () => process.kill(-child.pid, "SIGKILL");
  process.once("exit", end);
  for (const stream of [child.stdout, child.stderr]) stream.on("data", (part) => output.push(part));
  const status = await new Promise((resolve) => {
    child.on("error", ({ message }) => output.push(message)).on("close", resolve);
  });
  process.off("exit", end);
  if (status === 0) return;
  stop(`${output.join("")}\nThe packages could not be installed; npm says why above.`);
}

function stop(reason) {
  console.error(reason.trim());
  process.exit(1);
}
