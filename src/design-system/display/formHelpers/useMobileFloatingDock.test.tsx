/*
 * Runs the dock's hook with a real form and a router in memory, as the hook reads both the form's
 * state and the address. `open` draws the page at an address, and the tests then type, save and
 * cancel.
 */
import { useForm } from "react-hook-form";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { ActionDock } from "../../docks/ActionDock.tsx";
import { GalleryStage } from "../../gallery/GalleryStage.tsx";
import { useMobileFloatingDock } from "./useMobileFloatingDock.tsx";

/**
 * Shared by both tests and not cleared between them here, so the second reads `lastCall` rather
 * than the first call.
 */
const onSubmit = vi.fn();

function Page() {
  const formMethods = useForm({ defaultValues: { name: "Cut" } });
  const dock = useMobileFloatingDock({ formMethods, onSubmit, create: true });
  return (
    <>
      <input aria-label="Name" {...formMethods.register("name", { required: true })} />
      <ActionDock {...dock} />
    </>
  );
}

const open = (address: string) =>
  render(
    <RouterProvider
      router={createMemoryRouter([{ path: "*", Component: Page }], { initialEntries: [address] })}
    />,
    { wrapper: GalleryStage },
  );

test("the dock comes with the first change; Save tells what is missing and then waits for it", async () => {
  const { getByRole, getByText } = await open("/services/new");
  const name = getByRole("textbox", { name: "Name" });
  const save = getByRole("button", { name: "Save" });
  // Waits until the page is drawn; otherwise the missing Save below would prove nothing.
  await expect.element(name).toHaveValue("Cut");
  expect(save.query()).toBeNull();
  await name.fill("");
  await expect.element(getByText("Unsaved changes")).toBeVisible();
  await save.click();
  // The failed attempt disables Save, and filling in the name enables it again.
  await expect.element(save).toBeDisabled();
  expect(onSubmit).not.toHaveBeenCalled();
  await name.fill("Colour");
  await save.click();
  await expect.poll(() => onSubmit.mock.calls[0]?.[0]).toEqual({ name: "Colour" });
  // Cancel resets to the default "Cut", so the form has no changes and the dock goes.
  await getByRole("button", { name: "Cancel" }).click();
  await expect.element(name).toHaveValue("Cut");
  await expect.element(save).not.toBeInTheDocument();
});

test("a record that is a copy can be saved as it is", async () => {
  const { getByRole } = await open("/services/new?duplicate=s1");
  // The dock is there through `duplicate` in the address alone: nothing has changed, so there is
  // nothing to cancel.
  await expect.element(getByRole("button", { name: "Cancel" })).toBeDisabled();
  await getByRole("button", { name: "Save" }).click();
  await expect.poll(() => onSubmit.mock.lastCall?.[0]).toEqual({ name: "Cut" });
});
