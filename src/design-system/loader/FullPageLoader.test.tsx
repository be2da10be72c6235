/*
 * Checks in a real browser that the loader lies above an open dialog and that two loaders animate
 * in step.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { FullPageLoader } from "./FullPageLoader.tsx";
import "./fullPageLoader.css";

test("the loader covers an open dialog, and a second one goes on where the first is", async () => {
  await render([
    <dialog key="dialog" open style={{ position: "fixed", inset: 0, zIndex: 90000 }} />,
    <FullPageLoader key="loader" />,
  ]);
  expect(document.elementFromPoint(5, 5)?.className).toBe("full-page-loader");
  await allMoving();
  await render(<FullPageLoader />);
  // Expects exactly four animations with one start time between them; a missing or extra one fails
  // too.
  const [first, ...others] = (await allMoving()).map((animation) => animation.startTime);
  expect(others).toEqual([first, first, first]);
});

/**
 * A pending animation may still have a null start time, so its `ready` promise is awaited first.
 */
const allMoving = () => Promise.all(document.getAnimations().map((animation) => animation.ready));
