/*
 * Works the list components by pointer and keyboard in a browser and checks what they show and
 * report. `SERVICES` supplies the sample entries throughout. The sortable list needs a form around
 * it, so `openServices` renders both and returns helpers that look at the page anew on each call.
 * Where a change arrives late, a test polls or waits for an announcement before it goes on.
 */
import { useState } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { Item } from "react-stately/Item";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { catchUp, dragByMouse, holdTimers } from "../../testing/kitTestTools.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { ListBox } from "./ListBox.tsx";
import { SelectableList, type SelectableListProps } from "./SelectableList.tsx";
import { SelectedItemTiles, type SelectedItemTilesProps } from "./SelectedItemTiles.tsx";
import { SortableFieldArray, type SortableFieldArrayProps } from "./SortableFieldArray.tsx";

const SERVICES = [
  { id: "cut", name: "Cut" },
  { id: "perm", name: "Perm" },
  { id: "spa", name: "Spa" },
];
type Service = (typeof SERVICES)[number];

test("the options of a list box follow whatever draws them, and act on a press or a key", async () => {
  const onAction = vi.fn();
  // The price is not part of `items`, only of the function that draws them. Rendering again with
  // the same array thus fails if options are kept from before by item.
  const page = (price: string) => (
    <ListBox aria-label="Services" items={SERVICES} onAction={onAction}>
      {({ id, name }) => <Item key={id} textValue={name}>{`${name} ${price}`}</Item>}
    </ListBox>
  );
  const { getByRole, rerender } = await render(page("RM 10"), { wrapper: GalleryStage });
  await rerender(page("RM 12"));
  await getByRole("option", { name: "Cut RM 12" }).click();
  // Letters make one word unless a second passes between them.
  holdTimers();
  // The letters are matched against `textValue`, so `sp` moves from Cut to Spa, and Enter acts on
  // it.
  await userEvent.keyboard("sp{Enter}");
  expect(onAction.mock.calls).toEqual([["cut"], ["spa"]]);
});

test("chosen items are pressed and taken out, and nothing chosen invites to choose", async () => {
  const log = vi.fn();
  // Keeps the items in its own state, so that a removal really shortens the list. `props` is
  // spread first, so the values written here win over it.
  function Chosen(props: Partial<SelectedItemTilesProps<Service>>) {
    const [items, setItems] = useState(SERVICES.slice(0, 2));
    return (
      <SelectedItemTiles
        {...props}
        tile={({ item, href }) => <a href={href}>{item.name}</a>}
        idBy="id"
        items={items}
        onChange={setItems}
        linkLabelHref={({ id }) => `#${id}`}
        onItemClicked={({ id }) => log(id)}
        emptyText="Add a service"
        emptyAction={() => log("add")}
      />
    );
  }
  const { getByRole, getByText, rerender } = await render(<Chosen />, { wrapper: GalleryStage });
  await expect.element(getByRole("link", { name: "Perm" })).toHaveAttribute("href", "#perm");
  await getByRole("button", { name: "Remove Cut" }).click();
  // The button just pressed went away with its tile, yet one Tab must still lead to Perm, whose
  // press logs `perm`.
  await userEvent.keyboard("{Tab}{Enter}");
  await getByRole("button", { name: "Remove Perm" }).click();
  await getByText("Add a service").click();
  expect(log.mock.calls).toEqual([["perm"], ["add"]]);
  // Rendering again keeps the state, so the list is still empty, and `isInvalid` now names the
  // button differently.
  await rerender(<Chosen isInvalid />);
  await expect.element(getByRole("button", { name: "No items selected" })).toBeVisible();
});

/**
 * Renders the form with three services. `props` comes last and may replace any setting of the
 * list.
 */
async function openServices(props: Partial<SortableFieldArrayProps> = {}) {
  // A bare mock returns undefined, which stands for nothing to add until a test gives it a value.
  const getDefaultValue = vi.fn<() => Service | undefined>();
  function Form() {
    const form = useForm({ defaultValues: { services: SERVICES } });
    return (
      <FormProvider {...form}>
        <SortableFieldArray
          fieldArrayName="services"
          renderHeader={(index) => <span data-testid="name">{form.watch(`services.${index}.name`)}</span>}
          renderFields={() => null}
          getDefaultValue={getDefaultValue}
          {...props}
        />
      </FormProvider>
    );
  }
  const { getByRole, getByText, getByTestId } = await render(<Form />, { wrapper: GalleryStage });
  return {
    getByRole,
    getByText,
    getDefaultValue,
    // Places count from 1, as in the label of the handle, unlike the index that the render
    // functions get.
    handle: (place: number) => getByRole("button", { name: `Move entry ${place}` }),
    names: () =>
      getByTestId("name")
        .elements()
        .map((name) => name.textContent),
  };
}

test("entries change places by keyboard and by mouse", async () => {
  const { getByText, handle, names } = await openServices();
  await userEvent.keyboard("{Tab}");
  await expect.element(handle(1)).toHaveFocus();
  await userEvent.keyboard(" ");
  await expect.element(getByText("Entry 1 is lifted.")).toBeInTheDocument();
  // Only then does it listen to the keys.
  await catchUp();
  // Each announcement is awaited before the next key, so that no step is sent before the last one
  // has taken effect.
  for (const place of [2, 3]) {
    await userEvent.keyboard("{ArrowDown}");
    await expect.element(getByText(`It would change places with entry ${place}.`)).toBeInTheDocument();
  }
  await userEvent.keyboard(" ");
  // Without a `sorting` setting the entries swap: Cut goes to the third place, Spa to the first,
  // and Perm stays. Moving would have given Perm, Spa, Cut.
  await expect.poll(names).toEqual(["Spa", "Perm", "Cut"]);
  await dragByMouse(handle(2), handle(1));
  // Dropping the second entry on the first swaps Spa and Perm.
  await expect.poll(names).toEqual(["Perm", "Spa", "Cut"]);
});

test("an entry that is dropped outside the list goes back", async () => {
  const { getByRole, getByText, handle, names } = await openServices();
  const add = getByRole("button", { name: "Add" });
  // Pushes the button well below the entries, so that a drop on it falls outside of them.
  add.element().style.marginTop = "200px";
  await dragByMouse(handle(1), add);
  await expect.element(getByText("The entry stays where it was.")).toBeInTheDocument();
  // No polling is needed, as the announcement above tells that the drag is over.
  expect(names()).toEqual(["Cut", "Perm", "Spa"]);
});

test("entries can move instead, begin to only after a distance, and offer something other than Remove", async () => {
  const { getByRole, getByText, handle, names } = await openServices({
    sorting: "move",
    startAfter: { mouseDistance: 8, touchDelay: 200 },
    // For the other entries this returns false, and they keep their Remove button, which is why
    // two are counted below.
    renderAction: (index) => index === 0 && <button type="button">Disable</button>,
  });
  await expect.element(getByRole("button", { name: "Disable" })).toBeVisible();
  expect(getByRole("button", { name: "Remove" }).elements()).toHaveLength(2);
  // A drag that had begun would have told of its end.
  await handle(1).click();
  await catchUp();
  // The press did not travel the 8 pixels that begin a drag, so nothing was announced.
  expect(getByRole("status").element().textContent).toBe("");
  await dragByMouse(handle(1), handle(3));
  // Moving takes Cut to the third place and shifts the others up by one; a swap would have given
  // Spa, Perm, Cut.
  await expect.poll(names).toEqual(["Perm", "Spa", "Cut"]);
  await expect.element(getByText(/has moved to place/)).toBeInTheDocument();
});

test("entries are removed, and added when there is something to add", async () => {
  const { getByRole, getDefaultValue, names } = await openServices();
  // `nth` counts from 0, so this is the button of Perm.
  await getByRole("button", { name: "Remove" }).nth(1).click();
  await expect.poll(names).toEqual(["Cut", "Spa"]);
  // The pressed button is gone with its entry, so focus has to land somewhere useful; the Enter
  // keys below rely on it being here.
  await expect.element(getByRole("button", { name: "Add" })).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  // `getDefaultValue` still returns undefined, so pressing Add appends nothing.
  expect(names()).toEqual(["Cut", "Spa"]);
  getDefaultValue.mockReturnValue({ id: "nails", name: "Nails" });
  await userEvent.keyboard("{Enter}");
  await expect.poll(names).toEqual(["Cut", "Spa", "Nails"]);
});

test("rows are chosen with their boxes, or act where there is nothing to choose", async () => {
  const onSelectionChange = vi.fn();
  const onAction = vi.fn();
  // `items` and `onAction` follow the spread and stay fixed. `onAction` is passed in both modes,
  // which lets the end of the test show that choosing never called it.
  const list = (props: Partial<SelectableListProps<Service>>) => (
    <SelectableList {...props} items={SERVICES} onAction={onAction}>
      {({ id, name }) => <Item key={id}>{name}</Item>}
    </SelectableList>
  );
  const { getByRole, rerender } = await render(list({ selectionMode: "multiple", onSelectionChange }), {
    wrapper: GalleryStage,
  });
  // This name is what the list falls back on when it gets no label.
  await expect.element(getByRole("grid", { name: "default-list" })).toBeVisible();
  await userEvent.keyboard("{Tab}{ArrowDown}");
  await expect.element(getByRole("row", { name: "Perm" })).toHaveFocus();
  await userEvent.keyboard(" ");
  await expect.element(getByRole("checkbox").nth(1)).toBeChecked();
  await getByRole("row", { name: "Spa" }).click();
  // Each report carries the full selection, not just the change: the key chose Perm, then the
  // click added Spa. The keys arrive as a set, hence the spread into arrays.
  expect(onSelectionChange.mock.calls.map(([keys]) => [...keys])).toEqual([["perm"], ["perm", "spa"]]);

  await rerender(list({ selectionMode: "none" }));
  expect(getByRole("checkbox").query()).toBeNull();
  await getByRole("row", { name: "Cut" }).click();
  // Only the press on Cut is logged. The earlier click on Spa chose its row and did not act.
  expect(onAction.mock.calls).toEqual([["cut"]]);
});
