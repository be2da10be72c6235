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
  const options = ["ci", "--no-audit", "--no-fund", "--loglevel=error"];
  const { npm_node_execpath: node, npm_execpath: npm } = process.env;
  const { status, stdout, stderr, error } =
    node && npm
      ? spawnSync(node, [npm, ...options], { encoding: "utf8" })
      : spawnSync("npm", options, { encoding: "utf8", shell: process.platform === "win32" });
  if (status === 0) return;
  console.error(`${stdout ?? ""}${stderr ?? ""}${error?.message ?? ""}`.trim());
  console.error("\nThe packages could not be installed; npm's own words above say why.");
  process.exit(1);
}
