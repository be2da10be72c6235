import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Button } from "../../buttons/Button.tsx";
import { GalleryStage } from "../../gallery/GalleryStage.tsx";
import { CollectionToolbar } from "../toolbar/CollectionToolbar.tsx";
import { Customers } from "./ListPage.gallery.tsx";

beforeEach(() => localStorage.clear());

test("on a phone a list is filtered in a dialog, and has all its records back after a reset", async () => {
  await page.viewport(390, 844);
  const { getByRole, getByText } = await render(<Customers />, { wrapper: GalleryStage });
  const button = (name: string) => getByRole("button", { name, exact: true });
  const silver = getByText("Siti Ismail");
  await expect.element(silver).toBeVisible();

  await button("Show filters").click();
  await button("Add filter").click();
  await getByRole("option", { name: "Membership" }).click();
  await getByRole("option", { name: "gold" }).click();
  await expect.element(button("Membership = gold")).toBeVisible();
  await button("Done").click();
  await expect.element(getByText("Hafiz Tan")).toBeVisible();
  await expect.element(silver).not.toBeInTheDocument();

  await button("Show filters").click();
  await button("Reset").click();
  await expect.element(button("Membership = gold")).not.toBeInTheDocument();
  await button("Done").click();
  await expect.element(silver).toBeVisible();
});

test("the actions stand at the end, whether or not something stands before them", async () => {
  await page.viewport(1280, 700);
  const { getByRole, rerender } = await render(
    <CollectionToolbar leftSlot="" actions={<Button>Create</Button>} />,
    { wrapper: GalleryStage },
  );
  const create = getByRole("button", { name: "Create" });
  const end = create.element().getBoundingClientRect().right;
  expect(end).toBeGreaterThan(1200);
  await rerender(<CollectionToolbar leftSlot="120 customers" actions={<Button>Create</Button>} />);
  expect(create.element().getBoundingClientRect().right).toBe(end);
});
