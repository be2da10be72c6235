/*
 * Follows the dock through its life in a real browser: absent, shown, inert while it leaves, and
 * gone. The same component is rendered again with another flag, so it keeps its state between the
 * steps.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { Button } from "../buttons/Button.tsx";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { ActionDock } from "./ActionDock.tsx";

test("the dock comes and goes, and cannot be pressed while it leaves", async () => {
  const dock = (isVisible: boolean) => (
    <ActionDock isVisible={isVisible} actions={<Button>Save</Button>}>
      Unsaved changes
    </ActionDock>
  );
  const { container, rerender, getByText, getByRole } = await render(dock(false), { wrapper: GalleryStage });
  expect(container.textContent).toBe("");
  await rerender(dock(true));
  await expect.element(getByRole("button", { name: "Save" })).toBeVisible();
  // However long the next step takes, it stays until the movement ends.
  const movement = getByText("Unsaved changes").element().parentElement?.animate([], 60_000);
  await rerender(dock(false));
  // `inert` sits on the dock around the message, hence the search upwards.
  expect(getByText("Unsaved changes").element().closest("[inert]")).not.toBeNull();
  movement?.finish();
  // Polled, because the removal follows the end of the movement with a delay.
  await expect.poll(() => container.textContent).toBe("");
});
