/*
 * Drives the select in a browser through keys and clicks, and reads the result from roles, names
 * and texts. The select shows the key it is given, so `Chosen` plays the owner that stores each
 * choice. Keys go to whatever has the focus, so the steps of a test build on each other and can't
 * be reordered. Polling waits for the page to catch up, while the plain `expect` calls check what
 * must already be true.
 */
import { useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ScreenBreakpointContext } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Select, type SelectVariantProps } from "./Select.tsx";

/**
 * Keys and texts disagree on purpose: "rec-perm" shows "Cut" and "rec-cut" shows "Optional".
 * "plain" has no label and shows its key.
 */
const SERVICES = [
  { value: "rec-perm", label: "Cut" },
  { value: "rec-cut", i18nLabel: "Optional" },
  { value: "plain" },
  { value: "rec-spa", label: "Spa", isDisabled: true },
];

/**
 * Only the first `selectedKey` counts, as the start of the state; a later one from the caller
 * changes nothing. Its own key and handler come after the spread so that they win, and the handler
 * passes each choice on.
 */
function Chosen({ selectedKey: first, ...props }: SelectVariantProps) {
  const [key, setKey] = useState(first);
  return (
    <Select
      {...props}
      selectedKey={key}
      onSelectionChange={(value) => {
        setKey(value);
        props.onSelectionChange?.(value);
      }}
    />
  );
}

/**
 * Values count from 0, so 5,000 options end at "Customer 4999".
 */
const manyOptions = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ value: index, label: `Customer ${index}` }));

test.each(["default", "small", "cell"] as const)("a %s select is used by keyboard alone", async (variant) => {
  const { getByRole } = await render(
    <Chosen variant={variant} items={SERVICES} aria-label="Service" placeholder="Choose" />,
    { wrapper: GalleryStage },
  );
  const trigger = getByRole("button", { name: /Service/ });
  // The closed trigger chooses by itself: the letter finds "Optional", and the right arrow goes on
  // to the next option, "plain".
  await userEvent.keyboard("{Tab}o");
  await expect.element(trigger).toHaveTextContent("Optional");
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(trigger).toHaveTextContent("plain");

  await userEvent.keyboard("{Enter}");
  await expect.element(getByRole("option", { name: "plain" })).toHaveFocus();
  // Below "plain" stands only the disabled "Spa". Home goes to the first option whatever the down
  // key did, and Enter takes it.
  await userEvent.keyboard("{ArrowDown}{Home}{Enter}");
  await expect.element(getByRole("listbox")).not.toBeInTheDocument();
  await expect.element(trigger).toHaveTextContent("Cut");
  await expect.element(trigger).toHaveFocus();
  // The first arrow opens the list and the second moves in it. Escape must then close it without
  // choosing.
  await userEvent.keyboard("{ArrowDown}{ArrowDown}{Escape}");
  await expect.element(trigger).toHaveTextContent("Cut");
});

test("a select names itself by its label, and says what its form needs to know", async () => {
  // Called with a key and later without one, to compare what the same form sends.
  const form = (key?: string) => (
    <form>
      <Select
        name="service"
        label="Service"
        items={SERVICES}
        placeholder="Choose one"
        selectedKey={key}
        hasDescription
        errorMessage="Too late"
      />
      <Select items={SERVICES} />
      <Select variant="cell" label="Branch" items={SERVICES} selectedKey="plain" />
    </form>
  );
  const { getByRole, getByText, container, rerender } = await render(form("rec-perm"), {
    wrapper: GalleryStage,
  });
  // Reads the form anew at each call. `querySelector` gives null when it finds nothing, which
  // `FormData` doesn't accept, hence `undefined`.
  const sent = () => new FormData(container.querySelector("form") ?? undefined).get("service");
  // The name is the chosen text followed by the label.
  await expect.element(getByRole("button", { name: "Cut Service" })).toHaveAccessibleDescription("Too late");
  // The second select has neither label nor placeholder, so the text it falls back to has to name
  // it.
  await expect.element(getByRole("button", { name: "chooseone" })).toBeVisible();
  await expect.element(getByRole("button", { name: "plain Branch" })).toBeVisible();
  expect(sent()).toBe("rec-perm");
  await rerender(form());
  await expect.element(getByText("Choose one")).toBeVisible();
  // With nothing chosen the field is still sent, as an empty text; a field left out would give
  // null.
  expect(sent()).toBe("");
});

test("50 options are all drawn, of 5,000 only those in view, and the keyboard reaches them all", async () => {
  const onSelectionChange = vi.fn();
  const { getByRole, rerender } = await render(<Select aria-label="Customer" items={manyOptions(50)} />, {
    wrapper: GalleryStage,
  });
  const trigger = getByRole("button", { name: /Customer/ });
  await trigger.click();
  await expect.poll(() => getByRole("option").elements().length).toBe(50);
  await userEvent.keyboard("{Escape}");

  // `Chosen` is another component than `Select`, so React mounts it anew. `trigger` still works
  // because a locator looks its element up at each use.
  await rerender(
    <Chosen
      aria-label="Customer"
      items={manyOptions(5000)}
      selectedKey={3000}
      onSelectionChange={onSelectionChange}
    />,
  );
  // Has to start before the click, or options drawn while the list opens would be missed.
  const drawn = countDrawnOptions();
  await trigger.click();
  await expect.element(getByRole("option", { name: "Customer 3000" })).toBeInViewport();
  // It answers at once because it draws no others, not even for a moment.
  expect(drawn()).toBeLessThan(30);

  const focused = () => document.activeElement?.textContent;
  await userEvent.keyboard("{End}");
  await expect.poll(focused).toBe("Customer 4999");
  await userEvent.keyboard("{PageUp}");
  // One page up is six options here, from 4999 to 4993.
  await expect.poll(focused).toBe("Customer 4993");
  await userEvent.keyboard("{Enter}");
  // Compares all calls at once: End and PageUp only move the focus, so the one call comes from
  // Enter, with the number and not a text.
  expect(onSelectionChange.mock.calls).toEqual([[4993]]);
});

/** How many options have come onto the page since, whatever became of them. */
function countDrawnOptions() {
  const added: Node[] = [];
  const keep = (changes: MutationRecord[]) =>
    added.push(...changes.flatMap((change) => [...change.addedNodes]));
  const observer = new MutationObserver(keep);
  observer.observe(document.body, { childList: true, subtree: true });
  onTestFinished(() => observer.disconnect());
  return () => {
    // Fetches the changes that the observer has not delivered yet, so that a count right after a
    // change is complete.
    keep(observer.takeRecords());
    const elements = added.filter((node) => node instanceof Element);
    // A subtree added in one go is recorded by its top node alone, so its descendants are looked
    // through too.
    const options = elements.flatMap((element) => [element, ...element.querySelectorAll("*")]);
    // An option can turn up both by itself and inside an added parent; the set counts it once.
    return new Set(options.filter((element) => element.role === "option")).size;
  };
}

test("a search finds labels in any case and with any accents, and its keys reach the list and back", async () => {
  // The keys are the places in this list, so the chosen key 0 is Malaysia, and a zero has to count
  // as a choice.
  const countries = ["Malaysia", "Himalaya", "Réunion", "Belgium"].map((label, value) => ({ value, label }));
  const { getByRole, getByText } = await render(
    <Chosen searchable items={countries} selectedKey={0} label="Country" />,
    { wrapper: GalleryStage },
  );
  const trigger = getByRole("button", { name: /Country/ });
  const search = getByRole("textbox", { name: "Search..." });
  const shown = () => Array.from(document.querySelectorAll("[role=option]"), (option) => option.textContent);
  await trigger.click();
  await expect.element(search).toHaveFocus();
  // The pointer rests on an option while the text is typed, and must not draw the focus out of the
  // field.
  await userEvent.hover(getByRole("option", { name: "Himalaya" }));
  await userEvent.keyboard("MAL");
  // "mal" begins "Malaysia" and stands in the middle of "Himalaya".
  await expect.poll(shown).toEqual(["Malaysia", "Himalaya"]);
  // The first Escape only empties the field and leaves the list open. The "é" then counts as a
  // plain e, so it finds "Belgium" as well.
  await userEvent.keyboard("{Escape}é");
  await expect.poll(shown).toEqual(["Réunion", "Belgium"]);
  await userEvent.keyboard("zz");
  await expect.element(getByText("No results")).toBeVisible();

  await userEvent.keyboard("{Escape}ma{ArrowDown}");
  await expect.element(getByRole("option", { name: "Malaysia" })).toHaveFocus();
  // Goes down to Himalaya and back to Malaysia; the last arrow has no option above it and returns
  // to the search.
  await userEvent.keyboard("{ArrowDown}{ArrowUp}{ArrowUp}");
  await expect.element(search).toHaveFocus();
  // End puts the caret behind "ma", so the text becomes "mala".
  await userEvent.keyboard("{End}la");
  await expect.poll(shown).toEqual(["Malaysia", "Himalaya"]);
  // Chinese is typed in letters, which this key keeps.
  const enter = { key: "Enter", bubbles: true, cancelable: true };
  search.element().dispatchEvent(new KeyboardEvent("keydown", { ...enter, isComposing: true }));
  // Some browsers mark a key taken by the input method by this code alone, so it is tried without
  // `isComposing`.
  search.element().dispatchEvent(new KeyboardEvent("keydown", { ...enter, keyCode: 229 }));
  await expect.element(search).toHaveValue("mala");
  await userEvent.keyboard("{Enter}");
  await expect.element(search).not.toBeInTheDocument();
  await expect.element(trigger).toHaveTextContent("Malaysia");
  await expect.element(trigger).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await expect.element(search).toHaveValue("mala");
  // The old text is selected when the list opens, so "him" replaces "mala" instead of following
  // it.
  await userEvent.keyboard("him{ArrowDown}{Enter}");
  await expect.element(trigger).toHaveTextContent("Himalaya");
  await expect.element(trigger).toHaveFocus();

  await userEvent.keyboard("{Enter}");
  await expect.element(search).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(search).toHaveValue("");
  await userEvent.keyboard("{Escape}");
  await expect.element(search).not.toBeInTheDocument();
});

test("a search goes by the text that is shown, translated or not, and never by the key", async () => {
  const { getByRole } = await render(<Select searchable items={SERVICES} label="Service" />, {
    wrapper: GalleryStage,
  });
  const shown = () => Array.from(document.querySelectorAll("[role=option]"), (option) => option.textContent);
  await getByRole("button", { name: /Service/ }).click();
  const search = getByRole("textbox", { name: "Search..." });
  await search.fill("option");
  await expect.poll(shown).toEqual(["Optional"]);
  // "cut" is also part of the key "rec-cut", whose option shows "Optional" and so has to stay out.
  await search.fill("cut");
  await expect.poll(shown).toEqual(["Cut"]);
});

test("on a touch screen the search waits for a tap, so that no keyboard covers the options", async () => {
  const touch = { isTouchScreen: true, isLargeScreen: false, isMediumScreen: false, isSmallScreen: true };
  const { getByRole } = await render(
    <ScreenBreakpointContext value={{ ...touch, screenSize: "small" }}>
      <Chosen searchable items={manyOptions(211)} selectedKey={7} label="Customer" />
    </ScreenBreakpointContext>,
    { wrapper: GalleryStage },
  );
  await getByRole("button", { name: /Customer/ }).click();
  await expect.element(getByRole("option", { name: "Customer 7" })).toHaveFocus();
  await getByRole("textbox", { name: "Search..." }).click();
  // Of the options 0 to 210 this leaves 15, 115 and 150 to 159. The focus has to stay in the field
  // while the list shrinks.
  await userEvent.keyboard("15");
  await expect.element(getByRole("textbox", { name: "Search..." })).toHaveFocus();
  await getByRole("option", { name: "Customer 150" }).click();
  await expect.element(getByRole("button", { name: "Customer 150 Customer" })).toBeVisible();
});
