// For scripts inside a page: `page.addInitScript(defineUntilDrawn)` before the page goes anywhere.

declare global {
  /** Ends in the first quiet moment after that has been drawn, with the time since the page began. */
  function untilDrawn(isThere: () => boolean): Promise<number>;
}

export function defineUntilDrawn() {
  globalThis.untilDrawn = (isThere) =>
    new Promise((resolve) => {
      const look = () => {
        if (!isThere()) return;
        observer.disconnect();
        // A message is read when the frame is drawn and nothing else is left to do.
        requestAnimationFrame(() => {
          const { port1, port2 } = new MessageChannel();
          port1.onmessage = () => resolve(performance.now());
          port2.postMessage(undefined);
        });
      };
      const observer = new MutationObserver(look);
      observer.observe(document, { childList: true, subtree: true, characterData: true });
      look();
    });
}
