/*
 * Renders the groups in a browser and clicks through them by role and name. A box is called by its
 * row and its option, such as "Open - A", so these names are part of what is tested. Two tests use
 * the gallery's examples, and the one between them builds its own rows.
 */
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { MemberRights, Subsections } from "./OptionGroups.gallery.tsx";
import { OptionGroups } from "./OptionGroups.tsx";

test("rights are ticked with what they include, and a closed group keeps them", async () => {
  const { getByRole } = await render(<MemberRights />, { wrapper: GalleryStage });
  const box = (level: string) => getByRole("checkbox", { name: `All payments - ${level}` });
  await box("Delete").click();
  await expect.element(box("Read")).toBeChecked();
  // Write came with Delete, so this click unticks it, and Delete cannot stay without it.
  await box("Write").click();
  await expect.element(box("Delete")).not.toBeChecked();
  const title = getByRole("button", { name: "Payments" });
  // Closing takes the rows out of the page. The ticks outlive that because they are in the state
  // of MemberRights.
  await title.click();
  await expect.element(box("Read")).not.toBeInTheDocument();
  await title.click();
  await expect.element(box("Read")).toBeChecked();
});

test("a row can be out of use as a whole or in part", async () => {
  const onChange = vi.fn();
  // Both rows share these options, so B is out of use in each of them, whatever the row says.
  const options = [
    { value: "a", label: "A" },
    { value: "b", label: "B", isDisabled: true },
  ];
  const items = [
    { key: "open", label: "Open", options },
    { key: "closed", label: "Closed", options },
  ];
  const { getByRole } = await render(
    <OptionGroups
      groups={[{ groupKey: "g", groupLabel: "Group", items }]}
      values={{ closed: { selectedValues: ["a"], isDisabled: true } }}
      onChange={onChange}
    />,
    { wrapper: GalleryStage },
  );
  await expect.element(getByRole("checkbox", { name: "Closed - A" })).toBeChecked();
  // elements() does not wait. The expectation before it makes sure that the rows are there.
  const disabled = getByRole("checkbox", { disabled: true }).elements();
  // In the order of the page. A row out of use keeps its tick, as "Closed - A" showed.
  expect(disabled.map((box) => box.ariaLabel)).toEqual(["Open - B", "Closed - A", "Closed - B"]);
  await getByRole("checkbox", { name: "Open - A" }).click();
  // The row "open" has no entry in values, so it starts with nothing ticked and reports just "a".
  expect(onChange).toHaveBeenCalledExactlyOnceWith({
    groupKey: "g",
    itemKey: "open",
    selectedValues: ["a"],
    toggledValue: "a",
    isSelected: true,
  });
});

test("what belongs to a ticked box goes with its tick", async () => {
  const { getByRole } = await render(<Subsections />, { wrapper: GalleryStage });
  await expect.element(getByRole("textbox", { name: "Hours before" })).toBeVisible();
  await getByRole("checkbox").click();
  // Needs no name, as the subsection holds the one text box of this example.
  await expect.element(getByRole("textbox")).not.toBeInTheDocument();
});
