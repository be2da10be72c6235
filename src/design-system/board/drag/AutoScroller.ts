/** In px. */
const EDGE = 50;
const STEP = 5;
const STEP_MS = 10;
const MOST_STEPS_AT_ONCE = 10;

/** Scrolls what stands around a board while a pointer drags near its upper or lower edge. */
export class AutoScroller {
  private running: AbortController | undefined;
  private intoViewTimer: number | undefined;

  run(area: Element): void {
    this.stop();
    this.running = new AbortController();
    const { signal } = this.running;
    let direction = 0;
    window.addEventListener(
      "pointermove",
      ({ clientY }) => {
        const { top, bottom } =
          area === document.documentElement ? { top: 0, bottom: innerHeight } : area.getBoundingClientRect();
        direction = clientY > Math.min(bottom, innerHeight) - EDGE ? 1 : clientY < top + EDGE ? -1 : 0;
      },
      { signal },
    );
    let steppedAt = performance.now();
    const timer = setInterval(() => {
      // A slow device skips ticks, and would crawl.
      const now = performance.now();
      const steps = Math.min(Math.max(Math.round((now - steppedAt) / STEP_MS), 1), MOST_STEPS_AT_ONCE);
      steppedAt = now;
      if (direction !== 0) area.scrollBy(0, direction * steps * STEP);
    }, STEP_MS);
    signal.addEventListener("abort", () => clearInterval(timer));
  }

  stop(): void {
    this.running?.abort();
  }

  /** After a step by key, once the widget has glided to its place. */
  scheduleActiveElementScrollIntoView(delay: number): void {
    const focused = document.activeElement;
    clearTimeout(this.intoViewTimer);
    this.intoViewTimer = window.setTimeout(() => {
      // The ring shows only while the keyboard was used last.
      if (focused?.matches(":focus-visible"))
        focused.scrollIntoView({ behavior: "smooth", block: "nearest" });
    }, delay);
  }
}
