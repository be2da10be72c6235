/**
 * Fetches code that will probably be wanted. It is done once that has arrived or failed: whoever needs the code then
 * fetches it again, and reports it.
 */
export async function fetchAhead(load: () => Promise<unknown>): Promise<void> {
  await idle();
  await load().catch(() => {});
}

/** However long it takes: nobody waits for this, and somebody may be at work. */
const idle = () =>
  new Promise<unknown>((resolve) => {
    if ("requestIdleCallback" in globalThis) requestIdleCallback(resolve);
    else setTimeout(resolve);
  });
