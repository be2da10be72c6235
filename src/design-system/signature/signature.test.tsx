/*
 * Drives the signature pad with touch, mouse and keys in a real browser. `Owner` renders the pad
 * and queues what it reports, so that a test decides when the value comes back. `write` sends the
 * pointer events of one stroke straight to the pad, and `findInk` decodes a reported picture and
 * looks at single pixels. The tests of strokes therefore judge what an owner would store, not what
 * is on the screen. Points are in px from the top left corner of the pad.
 */
import { useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { SignaturePad } from "./SignaturePad.tsx";

type Point = [x: number, y: number];
const press = (name: string) => page.getByRole("button", { name }).click();

/** An owner that passes signatures back one by one, when it is told to. */
function Owner({ first = "", onChange }: { first?: string; onChange: (signature: string) => void }) {
  // Changes only through the two buttons, never by a report, so the pad has to keep its own ink in
  // the meantime.
  const [value, setValue] = useState(first);
  const [waiting, setWaiting] = useState<string[]>([]);
  function take(signature: string) {
    onChange(signature);
    // The updater form matters: two strokes sent in one go can both report before the next render,
    // and a copy of `waiting` from that render would lose the first.
    setWaiting((others) => [...others, signature]);
  }
  function answer() {
    // The oldest report goes back first, even if newer ones are waiting.
    setValue(waiting[0] ?? "");
    setWaiting(waiting.slice(1));
  }
  return (
    <>
      <SignaturePad width={300} value={value} onChange={take} />
      <button type="button" onClick={answer}>
        Answer
      </button>
      <button type="button" onClick={() => setValue("")}>
        Reset
      </button>
    </>
  );
}

/**
 * Sends one whole stroke without a pause. A single point makes a dot: no move is sent, and the pen
 * goes up where it came down.
 */
function write(pointerType: "mouse" | "touch", ...points: Point[]) {
  const pad = page.getByLabelText("Signature").element();
  const { left, top } = pad.getBoundingClientRect();
  // `button` keeps its default of 0, which the surface asks for before it starts a stroke. Only
  // pointer 1 is primary.
  const send = (type: string, [x, y]: Point, pointerId = 1) =>
    pad.dispatchEvent(
      new PointerEvent(type, {
        bubbles: true,
        isPrimary: pointerId === 1,
        pointerId,
        pointerType,
        clientX: left + x,
        clientY: top + y,
      }),
    );
  const [start, ...rest] = points;
  if (!start) return;
  send("pointerdown", start);
  for (const point of rest) {
    send("pointermove", [point[0], 190], 2); // the hand that rests on the screen
    send("pointermove", point);
  }
  send("pointerup", rest.at(-1) ?? start);
}

/** Whether there is ink at each of the points. */
async function findInk(signature: string | undefined, ...points: Point[]): Promise<boolean[]> {
  const picture = new Image();
  picture.src = signature ?? "";
  // Pixels can be read only once the picture is decoded. Without a picture this rejects, which the
  // poll below takes as a reason to try again.
  await picture.decode();
  const pen = new OffscreenCanvas(picture.width, picture.height).getContext("2d");
  pen?.drawImage(picture, 0, 0);
  // The fourth byte of a pixel is its alpha, so paper without ink counts as empty because it is
  // transparent, not because it is white.
  return points.map(([x, y]) => (pen?.getImageData(x, y, 1, 1).data[3] ?? 0) > 0);
}

test("quick strokes and the dot of an i are all in the signature, however late the owner answers", async () => {
  const onChange = vi.fn<(signature: string) => void>();
  await render(<Owner onChange={onChange} />, { wrapper: GalleryStage });
  await press("Tap to sign");
  write("touch", [20, 20], [200, 20]);
  write("touch", [20, 50], [200, 50]);
  // Two signatures are waiting and only the first comes back, a picture without the second stroke.
  // Drawing it anew would wipe that stroke out.
  await press("Answer");
  write("touch", [20, 80], [200, 80]);
  write("touch", [250, 150]);
  expect(onChange).toHaveBeenCalledTimes(4);
  const ink = await findInk(
    onChange.mock.lastCall?.[0],
    [100, 20],
    [100, 50],
    [100, 80],
    [250, 150],
    [100, 35],
    [200, 120],
  );
  // The two points without ink have their reasons: (100, 35) is between the first two lines, and
  // (200, 120) is where a line from the resting hand at (200, 190) back to the pen at (200, 80)
  // would pass.
  expect(ink).toEqual([true, true, true, true, false, false]);
});

test("a stored signature is added to by mouse alone, and by nothing but a stroke", async () => {
  const onChange = vi.fn<(signature: string) => void>();
  // Black in its left half only. Stretched over a pad 300 px wide it covers x from 0 to 150, so
  // (50, 100) shows the old ink and (225, 100) stays empty.
  const first = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="30" height="20"><rect width="15" height="20"/></svg>')}`;
  await render(<Owner first={first} onChange={onChange} />, { wrapper: GalleryStage });
  const pad = page.getByRole("img", { name: "Signature" });
  // Moving the mouse over the pad and off again, with no button down, must not count as a stroke.
  await pad.hover();
  await page.getByRole("button", { name: "Reset" }).hover();
  write("touch", [200, 50], [250, 50]);
  expect(onChange).not.toHaveBeenCalled();
  // The surface ignores strokes while the stored picture loads, so the stroke is written again
  // with each try until one is reported. Repeating it changes nothing, as it covers the same
  // place.
  await expect
    .poll(() => {
      write("mouse", [200, 50], [250, 50]);
      return findInk(onChange.mock.lastCall?.[0], [50, 100], [225, 50], [225, 100]);
    })
    .toEqual([true, true, false]);

  await press("Reset");
  await press("Tap to sign");
  write("touch", [200, 50], [250, 50]);
  // The stored half is gone from (50, 100), so the reset reached the canvas and not just the
  // value.
  expect(await findInk(onChange.mock.lastCall?.[0], [50, 100], [225, 50])).toEqual([false, true]);
  await press("Clear");
  expect(onChange).toHaveBeenLastCalledWith("");
});

test("the pad stays white in the dark, since the ink is black", async () => {
  document.documentElement.dataset.theme = "dark";
  // Registered before anything can fail, or a broken test would leave the later ones in the dark
  // theme.
  onTestFinished(() => document.documentElement.removeAttribute("data-theme"));
  await render(<Owner onChange={() => {}} />, { wrapper: GalleryStage });
  await press("Tap to sign");
  // Finds the box by a part of its generated class name, so the class must go on being called
  // `pad` in the stylesheet.
  const pad = page.getByLabelText("Signature").element().closest("[class*=_pad_]");
  expect(pad).toHaveStyle({ backgroundColor: "rgb(255, 255, 255)" });
});

test("who has no pointer signs with the arrow keys, and the focus never gets lost", async () => {
  const onChange = vi.fn<(signature: string) => void>();
  await render(<Owner onChange={onChange} />, { wrapper: GalleryStage });
  await userEvent.tab();
  // From the middle of the left half: across, then down and across at once.
  await userEvent.keyboard(
    "{Enter} {ArrowRight>20/}{ArrowDown>}{ArrowRight>10/}{/ArrowDown} {ArrowRight>10/}",
  );
  // Space puts the pen down and lifts it, and only lifting reports. The ten steps after that move
  // the pen without ink.
  expect(onChange).toHaveBeenCalledOnce();
  // Each key press is 4 px. From (75, 100), 20 steps lead to (155, 100), the arrow down to (155,
  // 104), and ten slanting steps to (195, 144), by way of (175, 124). The lifted pen then passes
  // (215, 144) and leaves nothing there.
  const ink = await findInk(onChange.mock.lastCall?.[0], [115, 100], [175, 124], [215, 144]);
  expect(ink).toEqual([true, true, false]);
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  expect(onChange).toHaveBeenLastCalledWith("");
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("button", { name: "Tap to sign" })).toHaveFocus();
});
