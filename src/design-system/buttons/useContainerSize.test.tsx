/*
 * Checks that the hook measures an element at once and again when it is resized.
 */
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useContainerSize } from "./useContainerSize.ts";

test("the size of a container is known, and follows it", async () => {
  const container = document.createElement("div");
  container.style.cssText = "width: 120px; height: 40px; border: 1px solid";
  document.body.append(container);
  const { result } = await renderHook(() => useContainerSize({ current: container }));
  // The border counts: 120 + 1 + 1 = 122 and 40 + 1 + 1 = 42.
  expect(result.current.containerSize).toEqual({ width: 122, height: 42 });
  container.style.width = "200px";
  // A `ResizeObserver` reports after layout, so the new width has to be waited for.
  await expect.poll(() => result.current.containerSize).toEqual({ width: 202, height: 42 });
  container.remove();
});
