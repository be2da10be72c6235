// Installs the browser that tests run in where that needs no decision, else says what to install.
import { spawnSync } from "node:child_process";
import { readFileSync } from "node:fs";

const PACKAGES = ["chromium-headless-shell", "fonts-liberation", "fonts-noto-cjk"];

/** What a person has to do, or nothing once the browser is there. */
export function installChromium(): string | undefined {
  if (!isDebian() || process.getuid?.() !== 0) {
    return "The tests need Chromium: install it, or name one in CHROMIUM_PATH.";
  }
  console.log("Installing Chromium");
  for (const command of [["update"], ["install", "--yes", "--no-install-recommends", ...PACKAGES]]) {
    const { status, stdout, stderr, error } = spawnSync("apt-get", ["-q", ...command], {
      encoding: "utf8",
      stdio: ["ignore", "pipe", "pipe"],
      env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
    });
    if (status !== 0) {
      console.log(error?.message ?? `${stdout}${stderr}`.trim());
      return `"apt-get install ${PACKAGES.join(" ")}" did not work; the lines above say why.`;
    }
  }
  return undefined;
}

function isDebian(): boolean {
  try {
    return /^ID=debian$/m.test(readFileSync("/etc/os-release", "utf8"));
  } catch {
    return false;
  }
}
