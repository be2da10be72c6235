import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import type { BadgePreset } from "./BADGE_PRESETS.ts";
import { Badge, type BadgeProps } from "./Badge.tsx";

const stored = "lavender" as BadgePreset;

test.each<[BadgeProps, text: string, looks: Partial<CSSStyleDeclaration>]>([
  [{ preset: "beta", label: "Soon" }, "Beta", { fontSize: "12px", color: "rgb(143, 130, 231)" }],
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
  await userEvent.keyboard("{Tab}{Enter}");
  expect(onClick).toHaveBeenCalledTimes(2);
});
