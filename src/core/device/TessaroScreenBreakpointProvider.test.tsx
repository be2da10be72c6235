/*
 * Resizes a real browser page around the two breakpoints, and counts how often a component that
 * reads the context is rendered.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderHook } from "vitest-browser-react";
import { TessaroScreenBreakpointProvider } from "./TessaroScreenBreakpointProvider.tsx";
import { useTessaroScreenBreakpoint } from "./useTessaroScreenBreakpoint.ts";

test("readers learn the size of the screen, and are drawn again only when it becomes another one", async () => {
  // The last width below the medium breakpoint of 640.
  await page.viewport(639, 800);
  // Wrapping the hook in a spy makes each render of the reader count as one call.
  const draw = vi.fn(useTessaroScreenBreakpoint);
  const { result } = await renderHook(() => draw(), { wrapper: TessaroScreenBreakpointProvider });
  expect(result.current).toMatchObject({ screenSize: "small", isSmallScreen: true, isMediumScreen: false });

  await page.viewport(640, 800);
  await expect.poll(() => result.current.screenSize).toBe("medium");
  expect(result.current).toMatchObject({ isMediumScreen: true, isLargeScreen: false, isSmallScreen: false });
  // Still medium, so this step must not cause a render.
  await page.viewport(1199, 800);
  await page.viewport(1200, 800);
  await expect.poll(() => result.current.screenSize).toBe("large");
  expect(result.current).toMatchObject({ isMediumScreen: true, isLargeScreen: true });
  // One for the first render, one at 640 and one at 1200.
  expect(draw).toHaveBeenCalledTimes(3);
});
