/*
 * Tests the delayed effect and the delayed value on a held clock. Each test redraws a hook with
 * new texts, advances the time by hand and then looks at what ran or was returned.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { holdTimers } from "../../testing/kitTestTools.ts";
import { useDebouncedEffect } from "./useDebouncedEffect.ts";
import { useDebouncedValue } from "./useDebouncedValue.ts";

beforeEach(holdTimers);

test("a delayed effect runs once for changes in a row, and cleans up before the next run and at the end", async () => {
  const events: string[] = [];
  const { rerender, unmount } = await renderHook(
    (text = "") =>
      useDebouncedEffect(
        () => {
          // Both events name the text of their own run, which shows that a cleanup belongs to the
          // run before it.
          events.push(`asked for ${text}`);
          return () => {
            events.push(`dropped ${text}`);
          };
        },
        [text],
        50,
      ),
    { initialProps: "s" },
  );
  for (const text of ["sa", "sal"]) {
    // Each text arrives 1 ms before the last one was due, so neither "s" nor "sa" is asked for.
    vi.advanceTimersByTime(49);
    await rerender(text);
  }
  vi.advanceTimersByTime(50);
  expect(events).toEqual(["asked for sal"]);
  await rerender("salon");
  vi.advanceTimersByTime(50);
  expect(events).toEqual(["asked for sal", "dropped sal", "asked for salon"]);
  // This run is still waiting when the component goes. Its timer is cleared, and only the cleanup
  // of "salon" is left to happen.
  await rerender("salons");
  await unmount();
  vi.advanceTimersByTime(50);
  expect(events.at(-1)).toBe("dropped salon");
});

test("a delayed effect may return anything, such as the promise of a search", async () => {
  // Returns a promise, which is not a function and must not be called as a cleanup.
  const search = vi.fn(async () => []);
  const { rerender, unmount } = await renderHook((text = "") => useDebouncedEffect(search, [text], 50), {
    initialProps: "s",
  });
  vi.advanceTimersByTime(50);
  await rerender("sa");
  vi.advanceTimersByTime(50);
  await unmount();
  expect(search).toHaveBeenCalledTimes(2);
});

test("a delayed value follows once the changes have ended", async () => {
  const seen: string[] = [];
  const { rerender, act } = await renderHook(
    (text = "") => {
      seen.push(useDebouncedValue(text, 50));
    },
    { initialProps: "s" },
  );
  for (const text of ["sa", "sal", "salon"]) await rerender(text);
  // The timer sets state, so act is needed for the redraw to finish before the check.
  await act(() => vi.advanceTimersByTime(50));
  expect(seen.at(-1)).toBe("salon");
  // The texts in between were never returned, not even for one drawing.
  expect(new Set(seen)).toEqual(new Set(["s", "salon"]));
});
