import type { ComponentType } from "react";
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { PartNotLoaded } from "../loader/PartNotLoaded.tsx";
import { loadOnDemand } from "./loadOnDemand.tsx";

test("a part whose code did not arrive says so, asks for it again, and says in the end what else helps", async () => {
  const fetchPart = vi.fn<() => Promise<ComponentType>>();
  const failure = new Error("Failed to fetch dynamically imported module");
  fetchPart.mockRejectedValueOnce(failure).mockRejectedValueOnce(failure);
  fetchPart.mockResolvedValueOnce(() => "Here it is");
  const Part = loadOnDemand(fetchPart, { fallback: "On its way", Failure: PartNotLoaded });
  const { getByRole, getByText } = await render(<Part />, { wrapper: GalleryStage });
  await expect.element(getByText("This part could not be loaded.")).toBeVisible();
  await getByRole("button", { name: "Try again" }).click();
  await expect.element(getByText(/load the page anew/)).toBeVisible();
  await getByRole("button", { name: "Try again" }).click();
  await expect.element(getByText("Here it is")).toBeVisible();
});
