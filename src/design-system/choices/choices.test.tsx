/*
 * Drives the choice controls in a real browser, by mouse, key and touch, and checks what they
 * report and how they look. Tests draw through `draw`, which puts the gallery's stage around the
 * control, and measure with `boxOf`. Many of them press twice or more in a row: the first click
 * leaves the focus on the control, and the keys that follow depend on it.
 */
import type { ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { cdp, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Checkbox, type CheckboxProps } from "./Checkbox.tsx";
import { RadioGroup } from "./RadioGroup.tsx";
import { Slider } from "./Slider.tsx";
import { ToggleButton } from "./ToggleButton.tsx";
import { ToggleRow } from "./ToggleRow.tsx";

const draw = (node: ReactNode) => render(node, { wrapper: GalleryStage });
const boxOf = (element: Element) => element.getBoundingClientRect();

// Text inside the checkbox wins over `aria-label`; an element without text leaves the name to
// `aria-label`; with neither, the name is "checkbox".
test.each<[CheckboxProps, name: string]>([
  [{ children: "Remind", "aria-label": "Other" }, "Remind"],
  [{ children: <i />, "aria-label": "Remind" }, "Remind"],
  [{}, "checkbox"],
])("a checkbox with %o is called %s, and checked by mouse and by key", async (props, name) => {
  const onChange = vi.fn();
  const { getByRole } = await draw(<Checkbox {...props} onChange={onChange} description="By e-mail" />);
  const checkbox = getByRole("checkbox", { name, exact: true });
  await expect.element(checkbox).toHaveAccessibleDescription("By e-mail");
  await checkbox.click();
  await userEvent.keyboard(" ");
  // The click checks it and the space bar, which reaches it by the focus of that click, unchecks
  // it.
  expect(onChange.mock.calls).toEqual([[true], [false]]);
});

test("a checkbox for some of many shows a dash, checked or not", async () => {
  const { getByRole, container } = await draw(<Checkbox isSelected isIndeterminate />);
  await expect.element(getByRole("checkbox")).toBePartiallyChecked();
  // One path is the dash alone, and the empty square shows that `isSelected` does not fill it
  // while it is indeterminate.
  expect(container.querySelectorAll("path")).toHaveLength(1);
  const square = container.querySelector("rect");
  expect(square && getComputedStyle(square).fill).toBe("none");
});

/**
 * The option out of use stands in the middle, so that an arrow key has something to pass over.
 */
const ITEMS = [
  { value: "cash", label: "Cash" },
  { value: "card", label: "Card", isDisabled: true },
  { value: "wallet", label: "E-wallet" },
];

test("cards are chosen by a press anywhere and by arrow keys, which pass over what is out of use", async () => {
  const onChange = vi.fn();
  const { getByRole } = await draw(
    <RadioGroup
      variant="card"
      orientation="horizontal"
      hideRadio
      label="Pay by"
      items={ITEMS}
      onChange={onChange}
    />,
  );
  // The whole card is the label around its radio, so that is what gets measured and pressed.
  const cards = getByRole("radio")
    .elements()
    .map((radio) => radio.closest("label") ?? radio);
  // Rounded, as columns of equal share may differ by a fraction of a pixel. One width and one top
  // mean equal cards in a single row.
  const widths = cards.map((card) => Math.round(boxOf(card).width));
  expect(new Set(widths).size).toBe(1);
  expect(new Set(cards.map((card) => boxOf(card).top)).size).toBe(1);
  // Forced, since the click would otherwise wait for the card to be enabled. It must leave no call
  // behind, so the first call below is that of "cash".
  await userEvent.click(cards[1] ?? document.body, { force: true });
  await userEvent.click(cards[0] ?? document.body, { position: { x: 5, y: 5 } });
  // From "cash" the arrow skips "card" and lands on "wallet".
  await userEvent.keyboard("{ArrowRight}");
  expect(onChange.mock.calls).toEqual([["cash"], ["wallet"]]);
  await expect.element(getByRole("radiogroup", { name: "Pay by" })).toBeVisible();
});

test("a list of options tells its error only while it is invalid", async () => {
  // Both renders give the same group with another flag, so the second updates the first and does
  // not start anew.
  const group = (isInvalid: boolean) => (
    <RadioGroup items={ITEMS} isInvalid={isInvalid} errorMessage="Choose one" />
  );
  const { getByRole, getByText, rerender } = await draw(group(false));
  await expect.element(getByRole("radiogroup", { name: "chooseone" })).toBeVisible();
  expect(getByText("Choose one").query()).toBeNull();
  await rerender(group(true));
  await expect.element(getByRole("radiogroup")).toHaveAccessibleDescription("Choose one");
});

test.each([
  ["checkbox", <Checkbox key="c">Remind</Checkbox>],
  ["radio", <RadioGroup key="r" items={ITEMS} />],
  ["switch", <ToggleButton key="t" aria-label="Online" />],
  ["slider", <Slider key="s" label="Width" />],
])("a %s shows the keyboard's focus on what is seen", async (_name, control) => {
  const { container } = await draw(control);
  await userEvent.tab();
  // Leaves out what is transparent, what is at most 9 px wide and what lies in an element clipped
  // by its inline style, as a visually hidden input does. A ring on such an input would be there
  // for the browser, but not for the user.
  const isSeen = (element: Element) =>
    element.checkVisibility({ opacityProperty: true }) &&
    boxOf(element).width > 9 &&
    element.closest("[style*=clip]") === null;
  // Reads the styles afresh for each poll, as the ring may show a moment after the focus moves.
  const rings = () =>
    [...container.querySelectorAll("*")].filter(isSeen).map((element) => getComputedStyle(element).outline);
  await expect.poll(rings).toContain("rgb(64, 61, 56) solid 2px");
});

test("a switch keeps its press to itself", async () => {
  const onChange = vi.fn();
  // Stands for a row that reacts to clicks itself: pressing the switch in it must not set that
  // off.
  const row = { onClick: vi.fn() };
  const { getByRole } = await draw(
    <div {...row}>
      <ToggleButton aria-label="Online" onChange={onChange} />
    </div>,
  );
  // This locator matches only while the switch is off, so the second press goes by key to the
  // focused button and not through the locator.
  const toggle = getByRole("button", { name: "Online", pressed: false });
  await toggle.click();
  await userEvent.keyboard("{Enter}");
  expect(onChange.mock.calls).toEqual([[true], [false]]);
  expect(row.onClick).not.toHaveBeenCalled();
});

test("the words beside a switch switch it, while it may be switched", async () => {
  const onChange = vi.fn();
  const { getByText, rerender } = await draw(<ToggleRow label="Online" onChange={onChange} />);
  await getByText("Online").click();
  expect(onChange.mock.calls).toEqual([[true]]);
  await rerender(<ToggleRow label="Online" isDisabled onChange={onChange} />);
  // Forced past the wait for an enabled control. The count stays at the one call made before the
  // row was disabled.
  await getByText("Online").click({ force: true });
  expect(onChange).toHaveBeenCalledOnce();
});

// A press that starts on a disabled control must not leave the control waiting for its end, or the
// second tap would be lost. The card test takes only the first option, which is enabled by itself
// and disabled just by the group.
test.each<[string, (props: { isDisabled: boolean }) => ReactNode]>([
  ["switch", (props) => <ToggleButton {...props} />],
  ["checkbox", (props) => <Checkbox {...props} />],
  ["card", (props) => <RadioGroup {...props} variant="card" items={ITEMS.slice(0, 1)} />],
])("a %s that was touched while it was out of use takes the next touch", async (_name, control) => {
  const { container, rerender } = await draw(control({ isDisabled: true }));
  // Measured once, for both taps: enabling the control is not expected to move it.
  const { x, y, width, height } = boxOf(container.querySelector("button, input") ?? container);
  // Touches go through the browser's debugging protocol, so that the browser makes the pointer and
  // click events itself. A `touchEnd` lists no points, as no finger is left.
  async function tap() {
    const touchPoints = [{ x: x + width / 2, y: y + height / 2 }];
    await cdp().send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints });
    await cdp().send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  }
  await tap();
  await rerender(control({ isDisabled: false }));
  await tap();
  // The switch tells its state by `aria-pressed`, the checkbox and the radio by `:checked`.
  await expect.poll(() => container.querySelector("[aria-pressed=true], :checked")).not.toBeNull();
});

test("a slider shows its value beside its label, and moves by drag and by key", async () => {
  const onChange = vi.fn();
  const size = { minValue: 40, maxValue: 260, defaultValue: 150, onChange };
  const { getByRole, getByText, container } = await draw(
    <Slider {...size} label="Width" showValue formatValue={(value) => `${value}px`} />,
  );
  const slider = getByRole("slider", { name: "Width" });
  await expect.element(getByText("150px")).toBeVisible();
  const track = container.querySelector('[class*="track"]') ?? container;
  const { width } = boxOf(track);
  // The fill is the track's first child, and 150 is halfway from 40 to 260, so it takes half the
  // width.
  expect(boxOf(track.firstElementChild ?? track).width).toBe(width / 2);
  // One px short of the end falls 220 / width below 260. A track 400 px wide gives 259.45, so 259,
  // and one 800 px wide gives 259.725, so 260; hence both are allowed.
  await userEvent.click(track, { position: { x: width - 1, y: 22 } });
  await expect.element(getByText("259px").or(getByText("260px"))).toBeVisible();
  // Drops the calls of the click, so that only those of the keys are compared: Home goes to the
  // minimum, 40, and the arrow adds one step.
  onChange.mockClear();
  await userEvent.keyboard("{Home}{ArrowRight}");
  expect(onChange.mock.calls).toEqual([[40], [41]]);
  await expect.element(slider).toHaveValue("41");
});
