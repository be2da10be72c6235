// Installs the browser for tests and pictures where that needs no decision, else says what to install.
import { execFile } from "node:child_process";
import { readFileSync } from "node:fs";
import { promisify } from "node:util";

const PACKAGES = ["chromium-headless-shell", "fonts-liberation", "fonts-noto-cjk"];

/** What a person has to do, or nothing once the browser is there. */
export async function installChromium(): Promise<string | undefined> {
  if (!isDebian() || process.getuid?.() !== 0) {
    return "This needs Chromium: install it, or name one in CHROMIUM_PATH.";
  }
  console.log("Installing Chromium");
  for (const command of [["update"], ["install", "--yes", "--no-install-recommends", ...PACKAGES]]) {
    try {
      // Somebody else may be installing, too.
      await promisify(execFile)("apt-get", ["-q", "-o", "DPkg::Lock::Timeout=300", ...command], {
        env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
      });
    } catch (failure) {
      const { message, stdout = "" } = failure as Error & { stdout?: string };
      console.log(`${stdout}${message}`.trim());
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
