/** On a busy device the browser may never say that it is idle, and the check of the session is among the work. */
const LONGEST_WAIT_MS = 2000;

/** Lets the page come first; where the browser does not say when it is idle, the work is only put off. */
export function runWhenIdle(work: () => void): void {
  if ("requestIdleCallback" in globalThis) requestIdleCallback(work, { timeout: LONGEST_WAIT_MS });
  else setTimeout(work);
}
