/*
 * Renders badges in a real browser and checks what only that can tell: computed styles, measured
 * size, contrast in both themes, and presses by mouse and keyboard. The contrast test turns
 * computed colours into hex digits, so that it can share `measureLuminance` with the avatars.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { measureLuminance } from "../avatars/getContrastTextColor.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { BADGE_PRESETS, type BadgePreset } from "./BADGE_PRESETS.ts";
import { Badge, type BadgeProps } from "./Badge.tsx";

/**
 * Stands for a value that the types do not know. Its lookup gives undefined, and spreading that
 * adds no inputs.
 */
const stored = "lavender" as BadgePreset;

// An input goes before the same one of the preset, as with `size`, but a text key goes before any
// label, so "Soon" is not shown. The label 0 must still appear, although it is falsy.
test.each<[BadgeProps, text: string, looks: Partial<CSSStyleDeclaration>]>([
  [{ preset: "beta", label: "Soon" }, "Beta", { fontSize: "12px" }],
  [{ preset: "beta", size: "large" }, "Beta", { fontSize: "16px" }],
  [{ preset: "neutral", label: 0 }, "0", { borderColor: "rgb(64, 61, 56)" }],
  [
    { preset: stored, label: "Lilac" },
    "Lilac",
    { borderColor: "rgba(0, 0, 0, 0)", color: "rgb(64, 61, 56)" },
  ],
])("a badge with %o reads %s", async (props, text, looks) => {
  const { getByText } = await render(<Badge {...props} />, { wrapper: GalleryStage });
  await expect.element(getByText(text, { exact: true })).toHaveStyle({ ...looks });
});

test.each(["light", "dark"])("every preset can be read in the %s theme", async (theme) => {
  // The theme hangs on the root element, outside what `render` draws, so the test has to set and
  // remove it itself.
  document.documentElement.dataset.theme = theme;
  const presets = Object.keys(BADGE_PRESETS) as BadgePreset[];
  const { container } = await render(
    presets.map((preset) => <Badge key={preset} preset={preset} label={preset} />),
    { wrapper: GalleryStage },
  );
  const contrasts = [...container.querySelectorAll("span")].map((badge) => {
    const { color, backgroundColor } = getComputedStyle(badge);
    const [darker = 0, lighter = 0] = [color, backgroundColor].map(measureLight).sort();
    // The contrast ratio of WCAG: black on white gives 1.05 / 0.05, which is 21.
    return [badge.textContent, (lighter + 0.05) / (darker + 0.05)] as const;
  });
  // Comes before the expectations, since one that fails throws and would leave the theme to the
  // tests after it.
  delete document.documentElement.dataset.theme;
  // Without this count, a query that finds no badges would let the next line pass.
  expect(contrasts).toHaveLength(presets.length);
  expect(contrasts.filter(([, contrast]) => contrast < 4.5)).toEqual([]);
});

test("a badge with nothing but an icon is round", async () => {
  const { container } = await render(<Badge iconName="star" size="small" />, { wrapper: GalleryStage });
  const { width, height } = container.querySelector("span")?.getBoundingClientRect() ?? {};
  expect([width, height]).toEqual([26, 26]);
});

test("a badge is pressed and removed by mouse and by key; removing it presses it, unless that is stopped", async () => {
  const onClick = vi.fn();
  const { getByRole } = await render(
    <>
      <Badge label="Cut" onClick={onClick} onRemove={() => {}} />
      <Badge label="Colour" onClick={onClick} onRemove={(event) => event.stopPropagation()} />
    </>,
    { wrapper: GalleryStage },
  );
  await getByRole("button", { name: "Remove Colour" }).click();
  expect(onClick).toHaveBeenCalledTimes(0);
  await getByRole("button", { name: "Remove Cut" }).click();
  expect(onClick).toHaveBeenCalledTimes(1);
  // The focus is on the remove mark of "Cut", so Tab moves on to the button of "Colour", and Enter
  // presses that.
  await userEvent.keyboard("{Tab}{Enter}");
  expect(onClick).toHaveBeenCalledTimes(2);
});

/** Browsers give a mixed colour in shares of one, and every other in steps of 255. */
function measureLight(color: string): number {
  // A share of 0.5 becomes 128 and then "80", while a step of 64 stays as it is and becomes "40".
  const steps = color.startsWith("color(") ? 255 : 1;
  const digits = color
    .match(/[\d.]+/g)
    ?.slice(0, 3)
    .map((part) => Math.round(Number(part) * steps));
  // A step below 16 needs its leading zero: `measureLuminance` splits the digits into three equal
  // parts.
  return measureLuminance((digits ?? []).map((step) => step.toString(16).padStart(2, "0")).join(""));
}
