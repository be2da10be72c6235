/*
 * Draws the kinds of button in a real browser and checks what their styles, press handling and
 * tooltip do together. The tests use real pointer and key input, since focus, measured sizes and
 * moving layouts cannot be seen from markup alone. `beforeEach` runs `parkMouse` ahead of each
 * test, as hover and pointer place are shared by the whole page. The tooltip test also takes over
 * the clock, so its steps depend on their order.
 */
import { flushSync } from "react-dom";
import { beforeEach, expect, test, vi } from "vitest";
import { cdp, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { holdTimers, parkMouse } from "../../testing/kitTestTools.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Button } from "./Button.tsx";
import type { ButtonProps } from "./ButtonProps.ts";
import { IconButton } from "./IconButton.tsx";
import { SolidButton } from "./SolidButton.tsx";

beforeEach(parkMouse);

test("a busy button keeps its focus, its size and its name, and ignores every press", async () => {
  const onPress = vi.fn();
  // Without `preventDefault` the first submit would load a new page and end the test run.
  const onSubmit = vi.fn((event: React.FormEvent) => event.preventDefault());
  const form = (isLoading: boolean) => (
    <form onSubmit={onSubmit}>
      <input aria-label="Name" />
      <SolidButton type="submit" $isLoading={isLoading} onPress={onPress}>
        Save
      </SolidButton>
    </form>
  );
  const { getByRole, rerender } = await render(form(false), { wrapper: GalleryStage });
  const button = getByRole("button", { name: "Save" });
  await button.click();
  // One click gives one press and one submit. The same pair is expected at the end, so whatever is
  // tried on the busy button must add nothing to either count.
  expect([onPress, onSubmit].map((call) => call.mock.calls.length)).toEqual([1, 1]);

  const { width } = button.element().getBoundingClientRect();
  await rerender(form(true));
  await expect.element(getByRole("progressbar")).toBeVisible();
  expect(button.element().getBoundingClientRect().width).toBe(width);
  await expect.element(button).toHaveFocus();
  // `force` skips the wait for an enabled element, which a button with `aria-disabled` would not
  // pass.
  await button.click({ force: true });
  // The blank after `{Enter}` is a key too: Space, the other key that presses a focused button.
  await userEvent.keyboard("{Enter} ");
  // Enter in a text field submits the form by way of its submit button, so this tries a route that
  // does not begin on the button.
  await getByRole("textbox").click();
  await userEvent.keyboard("{Enter}");
  expect([onPress, onSubmit].map((call) => call.mock.calls.length)).toEqual([1, 1]);
});

test("a press counts although the button moves off from under the mouse, but not when the mouse leaves it", async () => {
  const onPress = vi.fn();
  const form = (marginTop: number) => (
    <div style={{ marginTop }}>
      <SolidButton onPress={onPress}>Save</SolidButton>
    </div>
  );
  const { getByRole, rerender } = await render(form(0), { wrapper: GalleryStage });
  // Raw events go to a fixed point of the window, whereas a locator's `click` would look for the
  // button again and follow it. A `y` of 20 lies in the button while its top is at 0, and 220 once
  // its top is at 200.
  const send = (type: "mousePressed" | "mouseMoved" | "mouseReleased", y: number) =>
    cdp().send("Input.dispatchMouseEvent", { type, x: 20, y, button: "left", clickCount: 1 });
  await send("mousePressed", 20);
  // As when a notice appears above it.
  await rerender(form(200));
  await expect.poll(() => getByRole("button").element().getBoundingClientRect().top).toBe(200);
  // The pointer has moved 0 px, within the 8 that `keepPress` allows, and the button now begins at
  // 200, below the pointer at 20. So `keepPress` clicks the button itself.
  await send("mouseReleased", 20);
  await expect.poll(() => onPress.mock.calls.length).toBe(1);

  // From 220 to 20 the pointer travels 200 px, far more than 8, so letting go there is no press.
  await send("mousePressed", 220);
  await send("mouseMoved", 20);
  await send("mouseReleased", 20);
  // An absence cannot be waited for, so an ordinary press follows the one that was dragged away.
  // It takes the count from 1 to 2.
  await send("mousePressed", 220);
  await send("mouseReleased", 220);
  await expect.poll(() => onPress.mock.calls.length).toBe(2);
});

// `IconButton` takes `$isLoading` out of the props it hands on, so `useButtonPress` does not see a
// busy button and leaves it enabled.
test("an icon button goes on taking presses while it loads", async () => {
  const onPress = vi.fn();
  const { getByRole } = await render(
    <IconButton iconName="reload" buttonName="Reload" $isLoading onPress={onPress} />,
    { wrapper: GalleryStage },
  );
  await getByRole("button", { name: "Reload" }).click();
  expect(onPress).toHaveBeenCalledOnce();
});

test("a tooltip opens after 1500 ms of hover; a press closes it and does its work", async () => {
  const onPress = vi.fn();
  const { getByRole } = await render(
    // What clips the button does not clip its tooltip.
    <div style={{ margin: 100, width: 30, height: 30, overflow: "hidden" }}>
      <IconButton iconName="delete" buttonName="Remove" onPress={onPress} />
    </div>,
    { wrapper: GalleryStage },
  );
  const button = getByRole("button", { name: "Remove" });
  const tooltip = getByRole("tooltip");
  holdTimers();
  // Shortly after another tooltip, as of a test before, it would open at once. Passing over the button ends that.
  await button.hover();
  // The corner is outside the button, which the margin of 100 px keeps away from it.
  await userEvent.hover(document.documentElement, { position: { x: 1, y: 1 } });
  // `flushSync` makes React draw what the timers change before the next line reads the page.
  flushSync(() => vi.advanceTimersByTime(500));

  await button.hover();
  // 1499 ms show nothing and 1 ms more opens it, which pins the delay from both sides.
  flushSync(() => vi.advanceTimersByTime(1499));
  // `query` gives null for what is not there, where `element` would throw.
  expect(tooltip.query()).toBeNull();
  flushSync(() => vi.advanceTimersByTime(1));
  expect(tooltip.element()).toHaveTextContent("Remove");
  const { bottom } = button.element().getBoundingClientRect();
  await expect.poll(() => tooltip.element().getBoundingClientRect().top).toBe(bottom + 10);
  await button.click();
  // The clock has not been moved on since the press, so it is the press that closes the tooltip
  // and not a delay.
  expect(tooltip.query()).toBeNull();
  expect(onPress).toHaveBeenCalledOnce();
});

// Each row pairs props with the styles to compare; styles it does not name are left unchecked.
// Without children `hasLabel` is false and the button gets the `iconOnly` class, hence the equal
// width and height. In the last row the caller's own class decides the height, although a `$size`
// is given.
test.each<[ButtonProps, looks: Partial<CSSStyleDeclaration>]>([
  [{ iconName: "add" }, { width: "52px", height: "52px" }],
  [
    { iconName: "add", $size: "small" },
    { width: "40px", height: "40px" },
  ],
  [{ children: "Add" }, { height: "52px", paddingLeft: "24px", fontSize: "14px" }],
  [
    { children: "Add", $size: "large" },
    { height: "70px", paddingLeft: "24px", fontSize: "16px" },
  ],
  [
    { children: "Add", $color: "danger" },
    { borderColor: "rgb(229, 72, 77)", color: "rgb(229, 72, 77)" },
  ],
  [{ children: "Add", className: "own", $size: "small" }, { height: "33px" }],
])("a button with %o looks as its size and colour say", async (props, looks) => {
  const { getByRole } = await render(
    <>
      <style>{".own { height: 33px }"}</style>
      <Button aria-label="Add" {...props} />
    </>,
    { wrapper: GalleryStage },
  );
  await expect.element(getByRole("button")).toHaveStyle({ ...looks });
});
