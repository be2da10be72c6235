/** Lets the page come first; where the browser does not say when it is idle, the work is only put off. */
export function runWhenIdle(work: () => void): void {
  if ("requestIdleCallback" in globalThis) requestIdleCallback(work);
  else setTimeout(work);
}
