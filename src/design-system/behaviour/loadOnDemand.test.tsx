/*
 * Takes a part through two failed fetches to a third that succeeds, and reads what the user is
 * told on the way. The steps build on each other, since the failures are counted per part and not
 * per drawing.
 */
import type { ComponentType } from "react";
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { PartNotLoaded } from "../loader/PartNotLoaded.tsx";
import { ProgramSourceContext } from "../loader/ProgramSourceContext.ts";
import { loadOnDemand } from "./loadOnDemand.tsx";

test("a part whose code did not arrive says so, asks for it again, and says in the end what else helps", async () => {
  const startServedNext = vi.fn(async () => {});
  // `draw` reads this anew at each call, so a change shows only after the next `rerender`.
  let isOnline = false;
  const fetchPart = vi.fn<() => Promise<ComponentType>>();
  const failure = new Error("Failed to fetch dynamically imported module");
  fetchPart.mockRejectedValueOnce(failure).mockRejectedValueOnce(failure);
  // The fetched component is a function that returns plain text.
  fetchPart.mockResolvedValueOnce(() => "Here it is");
  const Part = loadOnDemand(fetchPart, { fallback: "On its way", Failure: PartNotLoaded });
  const draw = () => (
    <ProgramSourceContext value={{ isOnline, startServedNext }}>
      <Part />
    </ProgramSourceContext>
  );
  const { getByRole, getByText, rerender } = await render(draw(), { wrapper: GalleryStage });
  await expect.element(getByText(/needs a network/)).toBeVisible();
  isOnline = true;
  // Only the message changes here; the code is not fetched again until the button is pressed.
  await rerender(draw());
  await expect.element(getByText("This part could not be loaded.")).toBeVisible();
  await getByRole("button", { name: "Try again" }).click();
  // The second failure brings the count to 2, which turns `FailedAgain` to true.
  await expect.element(getByText(/load the page anew/)).toBeVisible();
  expect(startServedNext).toHaveBeenCalledOnce();
  await getByRole("button", { name: "Try again" }).click();
  await expect.element(getByText("Here it is")).toBeVisible();
});
