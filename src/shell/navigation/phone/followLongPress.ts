export const LONG_PRESS_DELAY_MS = 350;

interface LongPress {
  onStart: () => void;
  /** Where the finger is, from the top of the window. */
  onMove: (y: number) => void;
  /** Without a place when the finger has not moved, or the touch was broken off. */
  onEnd: (y?: number) => void;
}

/** After a short touch the browser clicks by itself, after a long one never. Returns what ends the watching. */
export function followLongPress(tile: HTMLElement, { onStart, onMove, onEnd }: LongPress): () => void {
  const watching = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let startedAt: number | undefined;
  let isLong = false;
  let lastY: number | undefined;

  function end(y?: number) {
    clearTimeout(timer);
    if (isLong) onEnd(y);
    isLong = false;
    startedAt = undefined;
  }
  const listen = <Type extends keyof HTMLElementEventMap>(
    type: Type,
    listener: (event: HTMLElementEventMap[Type]) => void,
  ) => tile.addEventListener(type, listener, { passive: false, signal: watching.signal });

  listen("touchstart", ({ touches, timeStamp }) => {
    end();
    if (touches.length > 1) return;
    startedAt = timeStamp;
    lastY = undefined;
    timer = setTimeout(() => {
      isLong = true;
      onStart();
    }, LONG_PRESS_DELAY_MS);
  });
  listen("touchmove", (event) => {
    if (!isLong) return;
    event.preventDefault(); // The finger chooses now, and does not scroll.
    lastY = event.touches[0]?.clientY;
    if (lastY !== undefined) onMove(lastY);
  });
  listen("touchend", (event) => {
    // A busy page hears of a short touch so late that its time seems to be up.
    const wasLong = isLong && event.timeStamp - (startedAt ?? 0) >= LONG_PRESS_DELAY_MS;
    if (wasLong) event.preventDefault();
    end(wasLong ? lastY : undefined);
  });
  listen("touchcancel", () => end());
  // The finger had moved before its time was up, and scrolls.
  listen("pointercancel", () => end());
  // Browsers have a menu of their own for fingers that rest.
  listen("contextmenu", (event) => startedAt !== undefined && event.preventDefault());

  return () => {
    watching.abort();
    clearTimeout(timer);
  };
}
