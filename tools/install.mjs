// Installs what the lock file names, and does nothing where that is already there. Runs before every npm
// script, on whatever Node.js the machine has (18 and later), hence plain JavaScript without packages.
import { spawnSync } from "node:child_process";
import { readFileSync } from "node:fs";

if (!isInstalled()) install();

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

function install() {
  console.log("Installing packages. The first time takes about a minute.");
  const { npm_node_execpath: node = process.execPath, npm_execpath: npm } = process.env;
  run(node, npm, "ci");
  // On an old Node.js npm leaves out packages that want a newer one, a part of the build tool among them.
  // The Node.js that has just been installed brings them in.
  run("node_modules/node/bin/node", npm, "install", "--no-save");
}

function run(node, npm, ...command) {
  if (npm === undefined) stop('Packages are missing; "npm start" installs them.');
  // The lock file says which version it is: what npm keeps of it from another time is as good as new.
  const options = ["--prefer-offline", "--no-audit", "--no-fund", "--loglevel=error"];
  const { status, stdout, stderr, error } = spawnSync(node, [npm, ...command, ...options], {
    encoding: "utf8",
  });
  if (status === 0) return;
  stop(
    `${stdout ?? ""}${stderr ?? ""}${error?.message ?? ""}\nThe packages could not be installed; npm says why above.`,
  );
}

function stop(reason) {
  console.error(reason.trim());
  process.exit(1);
}
