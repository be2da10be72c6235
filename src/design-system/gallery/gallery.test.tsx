import axe from "axe-core";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { catchUp, parkMouse } from "../../testing/kitTestTools.ts";
import { PALETTE_HEX } from "../tokens/PALETTE.ts";
import { ControlPage } from "./ControlPage.tsx";
import { endMovements } from "./endMovements.ts";
import { GalleryStage } from "./GalleryStage.tsx";
import { GALLERY_CONTROLS, loadExamples } from "./galleryExamples.ts";
import { LOW_CONTRAST } from "./LOW_CONTRAST.ts";

const COLOR_NAMES = new Map([
  ["#444444", "darkPage"],
  ...Object.entries(PALETTE_HEX).map(([name, hex]) => [hex.toLowerCase(), name] as const),
]);

const KNOWN = new Set(
  Object.entries(LOW_CONTRAST).flatMap(([ground, texts]) => texts.map((text) => `${text} on ${ground}`)),
);

beforeEach(parkMouse);
afterEach(() => document.documentElement.removeAttribute("data-theme"));

// Checking a page of charts or tables twice is much work for a busy machine.
vi.setConfig({ testTimeout: 90_000 });

test.each(GALLERY_CONTROLS)("%s can be used by everybody, in the light and in the dark", async (control) => {
  const examples = await loadExamples(control);
  const { container, getByRole } = await render(<ControlPage control={control} examples={examples} />, {
    wrapper: GalleryStage,
  });
  await expect.element(getByRole("heading", { name: control, level: 1 })).toBeVisible();
  // Charts, editors and articles are to be checked themselves, not what keeps their place.
  await vi.dynamicImportSettled();
  await catchUp();
  for (const theme of ["light", "dark"]) {
    document.documentElement.dataset.theme = theme;
    endMovements();
    expect.soft(await findFaults(container), theme).toEqual([]);
  }
});

/** What a person with a screen reader, without a mouse or with weak eyes would stumble over. */
async function findFaults(page: Element): Promise<string[]> {
  // Every rule is checked; describing each element that passed would take longer than the checks.
  const { violations } = await axe.run(page, { resultTypes: ["violations"] });
  const faults = violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, any, target }) => {
      if (id !== "color-contrast") return `${id}: ${html}`;
      const { fgColor, bgColor } = any[0]?.data ?? {};
      return isFaded(target) ? "" : `${nameColor(fgColor)} on ${nameColor(bgColor)}`;
    }),
  );
  return [...new Set(faults)].filter((fault) => fault !== "" && !KNOWN.has(fault));
}

const nameColor = (hex: string) => COLOR_NAMES.get(hex) ?? hex;

/** What is out of use is meant to be pale. */
function isFaded(target: axe.UnlabelledFrameSelector): boolean {
  let element = document.querySelector(String(target[0]));
  while (element !== null && getComputedStyle(element).opacity === "1") element = element.parentElement;
  return element !== null;
}
