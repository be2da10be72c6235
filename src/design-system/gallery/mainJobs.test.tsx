/*
 * Does every main job twice in a real browser, by keyboard and by finger, and checks what the
 * control reported last. Both tests begin with draw, which renders the control with a mock as its
 * report and hands back isDone, to be called after the last input.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { cdp, page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { catchUp } from "../../testing/kitTestTools.ts";
import { endMovements } from "./endMovements.ts";
import { GalleryStage } from "./GalleryStage.tsx";
import { MAIN_JOBS, type MainJob } from "./MAIN_JOBS.tsx";

beforeEach(() => page.viewport(1100, 800));

async function draw({ draw: drawControl, result = "pressed" }: MainJob) {
  const report = vi.fn();
  await render(drawControl(report), { wrapper: GalleryStage });
  // Some controls load what they know first.
  await vi.dynamicImportSettled();
  // Before anything can take the focus, the first Tab would be lost.
  await expect.poll(() => document.querySelector(":enabled, a, [tabindex]")).not.toBeNull();
  // Polls, because a control may report some time after the last key or touch.
  return { isDone: () => expect.poll(() => report.mock.lastCall?.[0]).toEqual(result) };
}

test.each(MAIN_JOBS)("$control: people $job by keyboard alone", async (job) => {
  const { isDone } = await draw(job);
  await userEvent.keyboard("{Tab}");
  // A later step waits for the tap of the same index: Select shows "Week" before its second keys
  // are pressed.
  for (const [step, keys] of [job.keys].flat().entries()) {
    if (step > 0) await expect.element(find(job.taps?.[step] ?? "")).toBeVisible();
    // Splits "we{Enter}" into w, e and {Enter}, so that the page can catch up after each.
    for (const key of keys.match(/{[^}]+}|./g) ?? []) {
      await userEvent.keyboard(key);
      await catchUp();
    }
  }
  await isDone();
});

test.each(MAIN_JOBS)("$control: people $job by touch", async ({ taps = [], text, drag, ...job }) => {
  const { isDone } = await draw(job);
  for (const name of taps) await touch(name);
  if (text) {
    await expect.poll(() => document.activeElement?.matches("input, textarea")).toBe(true);
    await userEvent.keyboard(text);
  }
  if (drag) await touch(...drag);
  await isDone();
});

const find = (name: string) =>
  page.getByLabelText(name).or(page.getByText(name)).or(page.getByRole("button", { name })).last();

/** A real finger, which the browser follows with a click where it has not moved. */
async function touch(name: string, x = 0, y = 0) {
  const target = find(name);
  await expect.element(target).toBeInTheDocument();
  endMovements();
  // Measured only after all movements have ended, or the finger could miss its target.
  const { left, top, width, height } = target.element().getBoundingClientRect();
  const send = (type: "touchStart" | "touchMove" | "touchEnd", ...way: number[]) =>
    cdp().send("Input.dispatchTouchEvent", {
      type,
      touchPoints: way.map((share) => ({
        x: left + width / 2 + x * share,
        y: top + height / 2 + y * share,
      })),
    });
  // The first two go together: a finger that rested while the machine is busy would make a long press.
  const isTap = x === 0 && y === 0;
  await Promise.all([send("touchStart", 0), isTap ? send("touchEnd") : send("touchMove", 0.25)]);
  await catchUp();
  if (isTap) return;
  // A drag of 100 px thus passes 25, 50, 75 and 100.
  for (const share of [0.5, 0.75, 1]) {
    await send("touchMove", share);
    await catchUp();
  }
  await send("touchEnd");
}
