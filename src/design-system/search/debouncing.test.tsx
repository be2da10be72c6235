import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useDebouncedEffect } from "./useDebouncedEffect.ts";
import { useDebouncedValue } from "./useDebouncedValue.ts";

test("a delayed effect runs once for changes in a row, and cleans up before the next run and at the end", async () => {
  const events: string[] = [];
  const { rerender, unmount } = await renderHook(
    (text = "") =>
      useDebouncedEffect(
        () => {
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
  for (const text of ["sa", "sal"]) await rerender(text);
  await expect.poll(() => events).toEqual(["asked for sal"]);
  await rerender("salon");
  await expect.poll(() => events).toEqual(["asked for sal", "dropped sal", "asked for salon"]);
  await rerender("salons");
  await unmount();
  expect(events.at(-1)).toBe("dropped salon");
});

test("a delayed value follows once the changes have ended", async () => {
  const seen: string[] = [];
  const { rerender } = await renderHook(
    (text = "") => {
      seen.push(useDebouncedValue(text, 50));
    },
    { initialProps: "s" },
  );
  for (const text of ["sa", "sal", "salon"]) await rerender(text);
  await expect.poll(() => seen.at(-1)).toBe("salon");
  expect(new Set(seen)).toEqual(new Set(["s", "salon"]));
});
