import { type Browser, chromium, type LaunchOptions } from "playwright";
import { findChromium } from "../findChromium.ts";
import { installChromium } from "./installChromium.ts";

/** For the programs that look at pages. Where there is no browser yet, this brings one or says what to install. */
export async function launchChromium(options?: LaunchOptions): Promise<Browser> {
  const problem = findChromium() === undefined ? await installChromium() : undefined;
  if (problem !== undefined) {
    console.error(problem);
    process.exit(1);
  }
  return await chromium.launch({ ...options, executablePath: findChromium() });
}
