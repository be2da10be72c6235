/*
 * Keeps a list of timed start events, prints each with its distance from the start, and leaves
 * both list and logger on the window for the program to continue.
 */
import { getPlatform } from "../../core/device/phoneShell.ts";

/** Records when the page and, later, the program reach each step of the start. */
export function startTimeline(): void {
  const start = Date.now();
  const timeline: TimelineEntry[] = [{ event: "html-parse", time: start }];
  const log = (event: string, detail?: string) => {
    const time = Date.now();
    timeline.push({ event, time, detail });
    console.log(`[DEBUG-HTML] ${event}${detail ? ` — ${detail}` : ""} (+${time - start}ms)`);
  };
  window.__debugTimeline = timeline;
  window.__debugLog = log;

  log("debug-init");
  // Must run before guardShellBridge, which defines this property itself and would make the bridge
  // look present everywhere.
  log(
    "shell-bridge",
    "Capacitor" in window ? `present at parse time, platform=${getPlatform()}` : "NOT present at parse time",
  );
  document.addEventListener("DOMContentLoaded", () => log("dom-content-loaded"));
  window.addEventListener("load", () => log("window-load"));
  document.addEventListener("visibilitychange", () => log("visibility-change", document.visibilityState));
  window.addEventListener("resume", () => log("app-resume"));
  window.addEventListener("pause", () => log("app-pause"));
}
