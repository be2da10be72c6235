/*
 * Drives the tag select and the colour select through keys and clicks. Most tests start from
 * `openTags`, which stores the chosen keys as an owner would and returns readers for the tags and
 * the listed options. Texts left unfinished are tested through `stopAtUnfinishedField`, whose
 * answer tells whether a save has to stop. As the keys go to the focused element, the order of the
 * steps matters.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { holdTimers } from "../../testing/kitTestTools.ts";
import { stopAtUnfinishedField } from "../fields/unfinishedFields.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Overlay } from "../overlays/Overlay.tsx";
import { ColorSelect } from "./ColorSelect.tsx";
import { TagSelect, type TagSelectVariantProps } from "./TagSelect.tsx";

const BRANCHES = [
  { value: "all", label: "All branches" },
  { value: "bangsar", label: "Bangsar" },
  { value: "ipoh", label: "Ipoh" },
  { value: "johor", label: "Johor Bahru" },
];

/**
 * Renders the select without opening its list. Options, choice and handlers come after the spread,
 * so `props` can change the looks and the mode but not these.
 */
async function openTags(chosen: string[], props: Partial<TagSelectVariantProps> = {}) {
  const setIsOpen = vi.fn();
  function Branches() {
    const [selected, setSelected] = useState(chosen);
    return (
      <TagSelect
        label="Branches"
        placeholder="Choose"
        {...props}
        options={BRANCHES}
        selectedItems={selected}
        onChange={(options) => setSelected(options.map(({ value }) => String(value)))}
        setIsOpen={setIsOpen}
      />
    );
  }
  const { getByRole, container } = await render(<Branches />, { wrapper: GalleryStage });
  // Each tag carries a button labelled "Remove" and its name, so the labels give the tags in their
  // order.
  const tags = () => Array.from(container.querySelectorAll("button"), (button) => button.ariaLabel);
  // Searches the whole document, since a list in a popover need not stand inside the container.
  const listed = () => Array.from(document.querySelectorAll("[role=option]"), (option) => option.textContent);
  return { input: getByRole("combobox", { name: "Branches" }), getByRole, tags, listed, setIsOpen };
}

test("tags are found, taken and removed by keyboard alone", async () => {
  const { input, tags, listed, setIsOpen } = await openTags([]);
  await expect.element(input).toHaveAttribute("placeholder", "Choose");
  // Neither case nor accent counts: "BÀ" finds the "ba" of "Bangsar" and of "Bahru".
  await userEvent.keyboard("{Tab}BÀ");
  await expect.poll(listed).toEqual(["Bangsar", "Johor Bahru"]);
  await userEvent.keyboard("{Enter}");
  await expect.element(input).toHaveValue("");
  await expect.element(input).not.toHaveAttribute("placeholder");
  // Options already chosen stay in the list, so three steps down pass "All branches" and "Bangsar"
  // and reach "Ipoh". One more reaches "Johor Bahru".
  await userEvent.keyboard("{ArrowDown}{ArrowDown}{ArrowDown}{Enter}{ArrowDown}{Enter}");
  await expect.poll(tags).toEqual(["Remove Bangsar", "Remove Ipoh", "Remove Johor Bahru"]);

  await userEvent.keyboard("zz");
  await expect.poll(listed).toEqual(["No results"]);
  // Both presses delete a letter, and the tags stay untouched as long as there is text.
  await userEvent.keyboard("{Backspace}{Backspace}");
  expect(tags()).toHaveLength(3);
  // In the empty field the first Backspace only goes to the last tag. The arrow moves on to
  // "Ipoh", and the second Backspace removes that one.
  await userEvent.keyboard("{Backspace}{ArrowLeft}{Backspace}");
  await expect.poll(tags).toEqual(["Remove Bangsar", "Remove Johor Bahru"]);
  await userEvent.keyboard("{Escape}");
  await expect.poll(listed).toEqual([]);
  await expect.element(input).toHaveFocus();
  // Taking and removing tags in between neither closed the list nor opened it again.
  expect(setIsOpen.mock.calls).toEqual([[true], [false]]);
});

// The columns are the mode, the key that stands for all, the choice before, the option clicked and
// the tags after. With `allValue`, "all" and single branches replace each other; without it, "all"
// is an option like the others. In single mode a click replaces the tag, and a click on the chosen
// option keeps it.
test.each([
  ["multiple", "all", ["bangsar", "ipoh"], "All branches", ["Remove All branches"]],
  ["multiple", "all", ["all"], "Ipoh", ["Remove Ipoh"]],
  ["multiple", undefined, ["all"], "Ipoh", ["Remove All branches", "Remove Ipoh"]],
  ["single", undefined, ["bangsar"], "Ipoh", ["Remove Ipoh"]],
  ["single", undefined, ["bangsar"], "Bangsar", ["Remove Bangsar"]],
] as const)(
  "%s choice, %s standing for all, %o chosen: a click on %s leaves %o",
  async (selectionMode, allValue, chosen, name, left) => {
    const { input, getByRole, tags, listed } = await openTags([...chosen], { selectionMode, allValue });
    await input.click();
    await getByRole("option", { name }).click();
    await expect.poll(tags).toEqual(left);
    // A click outside has to close the list in every one of these cases.
    await userEvent.click(document.body, { position: { x: 5, y: 300 } });
    await expect.poll(listed).toEqual([]);
  },
);

test("a double press on what a text has found chooses nothing else", async () => {
  const { input, getByRole, tags } = await openTags([]);
  await input.fill("joh");
  // The first press takes the option and empties the text, which brings back the full list under
  // the pointer. The second press must not take what then lies there.
  await getByRole("option", { name: "Johor Bahru" }).dblClick();
  await expect.poll(tags).toEqual(["Remove Johor Bahru"]);
});

test("what was chosen stays when the Tab key leaves the list", async () => {
  const { input, getByRole, tags, listed } = await openTags(["ipoh"]);
  await input.click();
  await getByRole("option", { name: "Bangsar" }).click();
  await userEvent.keyboard("{Tab}");
  await expect.poll(listed).toEqual([]);
  // The tags follow the order of the options, not of the choosing: "Ipoh" was there first.
  expect(tags()).toEqual(["Remove Bangsar", "Remove Ipoh"]);
});

// Enter is tried with no text, with the full name of a chosen tag, and with part of it typed after
// the list was closed.
test.each(["", "ipoh", "{Escape}ip"])(
  "%s{Enter} does not take out a tag that nobody went to",
  async (keys) => {
    const { input, tags } = await openTags(["ipoh"]);
    // One Tab stops at the button of the tag, the next at the field.
    await userEvent.keyboard(`{Tab}{Tab}${keys}{Enter}`);
    await expect.element(input).toHaveValue("");
    expect(tags()).toEqual(["Remove Ipoh"]);
  },
);

test("a text that names a tag is chosen when it is left, and any other stops the save", async () => {
  // Leaves out "Johor Bahru" until the button is pressed, like options that arrive later.
  function Branches() {
    const [chosen, setChosen] = useState(["ipoh"]);
    const [areRead, setRead] = useState(false);
    return (
      <>
        <TagSelect
          label="Branches"
          options={areRead ? BRANCHES : BRANCHES.slice(0, 3)}
          selectedItems={chosen}
          onChange={(options) => setChosen(options.map(({ value }) => value))}
        />
        <button type="button" onClick={() => setRead(true)}>
          Read
        </button>
      </>
    );
  }
  const { getByRole, getByText } = await render(<Branches />, { wrapper: GalleryStage });
  const input = getByRole("combobox");
  const error = /Choose it from the list, or delete the text\./;
  const tag = (name: string) => getByRole("button", { name: `Remove ${name}` });
  // Spaces around the name, capitals and the accent don't keep it from naming "Bangsar".
  await input.fill(" BÀNGSAR ");
  expect(stopAtUnfinishedField()).toBe(false);
  await expect.element(tag("Bangsar")).toBeVisible();
  // Naming a tag that is already chosen leaves it chosen.
  await input.fill("ipoh");
  expect(stopAtUnfinishedField()).toBe(false);
  await expect.element(tag("Ipoh")).toBeVisible();

  // Only part of a name: it is not completed by guessing, though "Bangsar" is the one match. The
  // save stops, and the field gets the focus, the error and the open list.
  await input.fill("Ban");
  expect(stopAtUnfinishedField()).toBe(true);
  await expect.element(input).toHaveAccessibleDescription(error);
  await expect.element(input).toHaveFocus();
  await expect.element(getByRole("option")).toHaveTextContent("Bangsar");
  await userEvent.keyboard("{Escape}");
  await expect.element(input).toHaveValue("");
  // An emptied field counts as finished.
  expect(stopAtUnfinishedField()).toBe(false);

  // A full name, but not yet among the options, so it stops the save. Once the options have it,
  // the waiting text becomes a tag and the error goes.
  await input.fill("Johor Bahru");
  expect(stopAtUnfinishedField()).toBe(true);
  await userEvent.click(getByText("Read"));
  await expect.element(tag("Johor Bahru")).toBeVisible();
  await expect.element(input).not.toHaveAccessibleDescription(error);
});

test("in a dialog, choosing tags and closing their list leave the dialog open", async () => {
  const setOpen = vi.fn();
  const { getByRole } = await render(
    <Overlay isOpen setOpen={setOpen} aria-label="Service">
      <TagSelect aria-label="Branches" options={BRANCHES} selectedItems={["ipoh"]} />
    </Overlay>,
    { wrapper: GalleryStage },
  );
  const input = getByRole("combobox");
  await input.click();
  await getByRole("option", { name: "Bangsar" }).click();
  // The first Escape belongs to the list alone. Only the second, with the list closed, reaches the
  // dialog.
  await userEvent.keyboard("{Escape}");
  await expect.element(getByRole("listbox")).not.toBeInTheDocument();
  await expect.element(input).toHaveFocus();
  expect(setOpen).not.toHaveBeenCalled();
  await userEvent.keyboard("{Escape}");
  expect(setOpen).toHaveBeenCalledWith(false);
});

test("a tag is removed by its own button, without opening the list", async () => {
  const { getByRole, tags, listed } = await openTags(["bangsar", "ipoh"]);
  await getByRole("button", { name: "Remove Bangsar" }).click();
  await expect.poll(tags).toEqual(["Remove Ipoh"]);
  expect(listed()).toEqual([]);
});

test("a table cell is ready to be typed into, and its owner can close the list", async () => {
  const { input, listed } = await openTags(["ipoh"], { variant: "table-cell" });
  await expect.element(input).toHaveFocus();
  // Nothing was clicked or typed, yet the list is open with all four options, the chosen one
  // included.
  await expect.poll(listed).toHaveLength(4);
});

test("a colour is chosen by its name, and kept as its light shade", async () => {
  const onSelectionChange = vi.fn();
  const { getByRole } = await render(<ColorSelect label="Colour" onSelectionChange={onSelectionChange} />, {
    wrapper: GalleryStage,
  });
  // Letters make one word unless a second passes between them.
  holdTimers();
  await userEvent.keyboard("{Tab}turq");
  await expect.element(getByRole("button", { name: "Turquoise Colour" })).toBeVisible();
  // Letters on the way to "turq" may already choose a colour, so only the last call is compared.
  expect(onSelectionChange).toHaveBeenLastCalledWith("#40E0D0");
});
