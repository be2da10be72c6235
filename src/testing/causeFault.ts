import { onTestFinished } from "vitest";

interface Fault {
  /** A part of the address. */
  path: string;
  method?: string;
  /** After `drop` the browser may send the call again unseen; `cut` always reaches the page as a failure. */
  kind: "refuse" | "delay" | "drop" | "cut";
  status?: number;
  body?: unknown;
  milliseconds?: number;
  /** How many calls it hits; without a number it stays until it is lifted. */
  times?: number;
}

/** Past whatever watches the page's calls. */
const callPlatform = window.fetch.bind(window, "/platform/faults");

/** Has the local platform make trouble, at the longest until the test ends. */
export async function causeFault(fault: Fault): Promise<void> {
  onTestFinished(liftFaults);
  await callPlatform({ method: "POST", body: JSON.stringify(fault) });
}

/** The next save is stored, but its page cannot learn that before the faults are lifted. */
export async function loseSave(path: string): Promise<void> {
  // It begins by reading the record.
  await causeFault({ method: "GET", path, kind: "delay", milliseconds: 0, times: 1 });
  for (const method of ["GET", "PUT"]) await causeFault({ method, path, kind: "cut" });
}

export async function liftFaults(): Promise<void> {
  await callPlatform({ method: "DELETE" });
}
