/*
 * Raw mouse and touch events, sent through the browser's DevTools protocol, press one spot at
 * which something lies over a control and goes away when pressed. The tests then count what
 * reaches the control underneath: nothing from the second half of a double press, one call from
 * each later press. Two further tests cover a finger that is still down while the cover goes, and
 * a key that is held down while the focus moves on. The presses share one clock, which runs on
 * from test to test.
 */
import { type ReactNode, useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { cdp, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { catchUp } from "../../testing/kitTestTools.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Overlay } from "../overlays/Overlay.tsx";
import { MenuButton } from "../popovers/MenuButton.tsx";
import { PressArea } from "./PressArea.tsx";

/**
 * The raw presses all go here, so two of them lie 0 px apart, well within TAP_SPREAD. What a cover
 * uncovers must reach this point, too.
 */
const SPOT = { x: 24, y: 16 };
const COVER = { position: "fixed", inset: 0 } as const;

type Pointer = "mouse" | "finger";

/**
 * In seconds since the epoch, as the protocol wants it, while `timeOrigin` and `now()` count in
 * ms.
 */
let timestamp = (performance.timeOrigin + performance.now()) / 1000;

/** Presses 0.2 s apart, and 1 s after the last ones, however long the page takes. */
async function press(pointer: Pointer, times = 1) {
  // The first press of a call comes 1.2 s after the last one, beyond the 350 ms of TAP_GAP. Those
  // within a call are 200 ms apart and count as a double tap.
  timestamp += 1;
  for (let count = 1; count <= times; count++) {
    timestamp += 0.2;
    if (pointer === "mouse") {
      // The count arrives as `detail` of the mousedown, by which the second half of a mouse's
      // double press is told from a new press. Touches have no count, so for them the timestamp
      // decides.
      const click = { ...SPOT, button: "left", clickCount: count, timestamp } as const;
      await cdp().send("Input.dispatchMouseEvent", { type: "mousePressed", ...click });
      await cdp().send("Input.dispatchMouseEvent", { type: "mouseReleased", ...click });
    } else {
      await cdp().send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [SPOT], timestamp });
      await cdp().send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [], timestamp });
    }
    await catchUp();
  }
}

/**
 * Each entry is another way to give way: the cover is unmounted, turns inert or leads to another
 * path. The one that fades ignores `uncover` and stays mounted, but an inert element lets presses
 * through to what lies below.
 */
const COVERS: Record<string, (uncover: () => void) => ReactNode> = {
  "a dialog's backdrop": (uncover) => <Overlay isOpen setOpen={uncover} type="modal" />,
  "a list": (uncover) => (
    <div role="listbox" style={COVER}>
      <button type="button" style={COVER} onClick={uncover} />
    </div>
  ),
  "a dialog that fades": () => (
    <div role="dialog" style={COVER}>
      <button
        type="button"
        style={COVER}
        onClick={({ currentTarget }) => currentTarget.parentElement?.toggleAttribute("inert")}
      />
    </div>
  ),
  "a tile that gives way to another": (uncover) => (
    <PressArea data-tile="" style={COVER} onPress={uncover}>
      Digital perm
    </PressArea>
  ),
  "a button above a tile": (uncover) => <button type="button" style={COVER} onClick={uncover} />,
  "a bin that gives way to another": (uncover) => (
    <PressArea data-gives-way style={COVER} onPress={uncover}>
      Remove
    </PressArea>
  ),
  "another page": (uncover) => (
    <button
      type="button"
      style={COVER}
      onClick={() => {
        // The path changes before the cover goes, so the second press finds another
        // `location.pathname` than the first one noted.
        history.pushState(null, "", "/next");
        uncover();
      }}
    />
  ),
};

/**
 * The children stay mounted throughout. The cover follows them in the document and is therefore
 * painted above them.
 */
function Covered({ cover, children }: { cover: string; children: ReactNode }) {
  const [isCovered, setCovered] = useState(true);
  return (
    <>
      {children}
      {isCovered && COVERS[cover]?.(() => setCovered(false))}
    </>
  );
}

/**
 * Seven covers with two pointers each make 14 cases.
 */
const cases = Object.keys(COVERS).flatMap((cover) =>
  (["mouse", "finger"] as const).map((pointer) => ({ cover, pointer })),
);

test.each(cases)(
  "a double press by $pointer on $cover stops there, the next one counts",
  async ({ cover, pointer }) => {
    const address = location.href;
    // Without this the next case would start at /next, and pushing the same path again would no
    // longer be a change of page.
    onTestFinished(() => history.replaceState(null, "", address));
    const onPress = vi.fn();
    await render(
      <Covered cover={cover}>
        <PressArea data-tile="" onPress={onPress}>
          <p>Express facial</p>
        </PressArea>
      </Covered>,
      { wrapper: GalleryStage },
    );
    // The first half removes the cover, and the second falls on the tile and must be swallowed.
    await press(pointer, 2);
    expect(onPress).not.toHaveBeenCalled();
    await press(pointer);
    expect(onPress).toHaveBeenCalledTimes(1);
    // The tile stays where it is, so both halves count: 1 + 2 = 3.
    await press(pointer, 2);
    expect(onPress).toHaveBeenCalledTimes(3);
  },
);

test("a menu that opens as soon as the mouse is down stays closed, too", async () => {
  const { getByRole } = await render(
    <Covered cover="a list">
      <MenuButton items={[{ id: "void", label: "Void" }]}>More</MenuButton>
    </Covered>,
    { wrapper: GalleryStage },
  );
  const menu = getByRole("menu");
  // Swallowing the click alone would come too late here. The pointerdown is held back until the
  // mousedown tells its count, and a count of 2 drops it.
  await press("mouse", 2);
  await expect.element(menu).not.toBeInTheDocument();
  // With a count of 1 the pointerdown that was held back is dispatched again, and the menu opens
  // from that.
  await press("mouse");
  await expect.element(menu).toBeVisible();
});

test("what comes into view under a finger is not pressed when it is lifted", async () => {
  const onPress = vi.fn();
  const draw = (isCovered: boolean) => (
    <>
      <PressArea style={COVER} onPress={onPress}>
        Express facial
      </PressArea>
      {isCovered && <div role="dialog" style={COVER} />}
    </>
  );
  const { rerender } = await render(draw(true), { wrapper: GalleryStage });
  await cdp().send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [SPOT] });
  // The dialog goes while the finger is down. The browser sends the mouse events and the click of
  // a tap only after the touch has ended, and by then they find the area below.
  await rerender(draw(false));
  await cdp().send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await catchUp();
  expect(onPress).not.toHaveBeenCalled();
  await press("finger");
  expect(onPress).toHaveBeenCalledOnce();
});

test("a key that is held down presses nothing but what it has pressed first, and goes on typing", async () => {
  const onPay = vi.fn();
  const { getByRole } = await render(
    <>
      <textarea />
      <button
        type="button"
        onClick={({ currentTarget }) => (currentTarget.nextSibling as HTMLElement).focus()}
      >
        30.00
      </button>
      <button type="button" onClick={onPay}>
        Pay full
      </button>
    </>,
  );
  const note = getByRole("textbox");
  await note.click();
  // The repeats go to the element that had the first keydown, so they type as usual: three line
  // breaks, two spaces and a letter.
  await userEvent.keyboard("{Enter>3/}{ >2/}a");
  await expect.element(note).toHaveValue("\n\n\n  a");
  (getByRole("button", { name: "30.00" }).element() as HTMLElement).focus();
  // The first of four keydowns clicks "30.00", which hands the focus to "Pay full". The three
  // repeats have a new target there and are cancelled.
  await userEvent.keyboard("{Enter>4/}");
  expect(onPay).not.toHaveBeenCalled();
  // The key was released in between, so this is a fresh press on "Pay full", and its one repeat
  // counts as well.
  await userEvent.keyboard("{Enter>2/}");
  expect(onPay).toHaveBeenCalledTimes(2);
});
