/*
 * Tests the search box and the highlighter in a real browser, with real focus, keys and text
 * composition. Page stands in for a page that holds the text itself, while the table test draws
 * the box directly because it is about the box's own default. Mocks and lists of calls record what
 * the box reports, so that the order and number of reports are checked as well as the final text.
 */
import { type ReactNode, useState } from "react";
import { expect, test, vi } from "vitest";
import { cdp, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { holdTimers } from "../../testing/kitTestTools.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { HighlightText } from "./HighlightText.tsx";
import { SearchBox, type SearchBoxProps } from "./SearchBox.tsx";

const draw = (node: ReactNode) => render(node, { wrapper: GalleryStage });
/**
 * Keeps the first argument of each call, in order.
 */
const textsOf = (call: (text: string) => void) => vi.mocked(call).mock.calls.map(([text]) => text);

/** Redraws with every text, and hands the box new functions each time, as pages do. */
function Page({ onChange, onDebouncedChange, ...props }: SearchBoxProps) {
  const [value, setValue] = useState(props.value ?? "");
  // An object is never equal to the one before, so even a repeated text redraws the page.
  const [, setSearch] = useState({ text: "" });
  return (
    <SearchBox
      {...props}
      value={value}
      onChange={(text) => {
        setValue(text);
        onChange?.(text);
      }}
      onDebouncedChange={(text) => {
        setSearch({ text });
        onDebouncedChange?.(text);
      }}
    />
  );
}

test("typing reports each text at once in lower case, and the last one again after 300 ms", async () => {
  // Comes before the drawing, so that the first delay of the box already runs on the held clock.
  holdTimers();
  const onChange = vi.fn();
  const onDebouncedChange = vi.fn();
  const { getByRole } = await draw(<Page onChange={onChange} onDebouncedChange={onDebouncedChange} />);
  const searchedAfter = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    return textsOf(onDebouncedChange);
  };
  // The empty text at the start is reported too, once its 300 ms are over.
  expect(await searchedAfter(300)).toEqual([""]);

  await getByRole("searchbox", { name: "default-searchbox" }).click();
  for (const key of "ABC") {
    await userEvent.keyboard(key);
    // Stops 1 ms short each time; the next key starts the delay again, so "a" and "ab" are never
    // reported.
    expect(await searchedAfter(299)).toEqual([""]);
  }
  expect(textsOf(onChange)).toEqual(["a", "ab", "abc"]);
  // This one millisecond completes the 300 after the last key.
  expect(await searchedAfter(1)).toEqual(["", "abc"]);

  // Two steps left put the cursor after the "a". Were it to jump to the end when X is lower-cased,
  // Y would land behind the "c".
  await userEvent.keyboard("{ArrowLeft}{ArrowLeft}XY");
  await expect.element(getByRole("searchbox")).toHaveValue("axybc");
  expect(await searchedAfter(1000)).toEqual(["", "abc", "axybc"]);
});

test("what an input method composes is lower-cased once, at its end", async () => {
  const onChange = vi.fn();
  const { getByRole } = await draw(<Page onChange={onChange} />);
  await getByRole("searchbox").click();
  // The browser's debugging protocol composes text as an input method does, which plain key
  // presses cannot.
  await cdp().send("Input.imeSetComposition", { text: "Ni", selectionStart: 2, selectionEnd: 2 });
  await cdp().send("Input.imeSetComposition", { text: "Ni H", selectionStart: 4, selectionEnd: 4 });
  await cdp().send("Input.insertText", { text: "你H" });
  await expect.element(getByRole("searchbox")).toHaveValue("你h");
  // The capitals stay while composing. The last entry comes from the extra input event that the
  // box sends once it has lower-cased the finished text.
  expect(textsOf(onChange)).toEqual(["Ni", "Ni H", "你H", "你h"]);
});

test("Escape and the clear button empty the box; an empty one leaves Escape to its surroundings", async () => {
  const onKeyDown = vi.fn();
  const { getByRole } = await draw(<Page value="cut" />);
  const box = getByRole("searchbox");
  // Listening on the body shows whether a key press gets out of the box.
  document.body.addEventListener("keydown", onKeyDown);
  await box.click();
  await userEvent.keyboard("{Escape}");
  await expect.element(box).toHaveValue("");
  expect(onKeyDown).not.toHaveBeenCalled();
  await userEvent.keyboard("{Escape}");
  expect(onKeyDown).toHaveBeenCalledOnce();
  // The box needs a text again, as the clear button is not drawn for an empty one.
  await userEvent.keyboard("dye");
  await getByRole("button", { name: "Clear search" }).click();
  await expect.element(box).toHaveValue("");
  await expect.element(box).toHaveFocus();
  expect(getByRole("button").query()).toBeNull();
  document.body.removeEventListener("keydown", onKeyDown);
});

test("an inline box empties and folds away in one press", async () => {
  const calls: string[] = [];
  const { getByRole } = await draw(
    <Page
      variant="inline"
      value="cut"
      onChange={(text) => calls.push(`changed to "${text}"`)}
      onResetSearch={() => calls.push("reset")}
      onCollapseSearch={() => calls.push("folded")}
    />,
  );
  await getByRole("button", { name: "Close" }).click();
  // The box is empty by now, so this press folds it without another change or reset.
  await getByRole("button", { name: "Close" }).click();
  expect(calls).toEqual(['changed to ""', "reset", "folded", "folded"]);
});

test("a table's box takes the remembered search that arrives late, but never over what was typed", async () => {
  const { getByRole, rerender } = await draw(<SearchBox variant="table" />);
  const box = getByRole("searchbox");
  // The first default was empty and so did not count as taken, which lets this one in.
  await rerender(<SearchBox variant="table" defaultValue="cut" />);
  await expect.element(box).toHaveValue("cut");
  await box.fill("");
  // The box is empty again, yet "dye" is refused because "cut" has used up the single chance.
  await rerender(<SearchBox variant="table" defaultValue="dye" />);
  await expect.element(box).toHaveValue("");
});

test.each([
  ["Staff and Stock", "st", ["St", "St"]],
  ["Dr. Drew", "r.", ["r."]],
  ["Cut (short)", "(", ["("]],
  ["Cut and dry", " ", []],
  ["", "cut", []],
])("in %j a search for %j marks %j", async (text, searchQuery, matches) => {
  const { container } = await draw(<HighlightText text={text} searchQuery={searchQuery} />);
  expect([...container.querySelectorAll("mark")].map((mark) => mark.textContent)).toEqual(matches);
  // Marking must neither drop nor double a character, whatever matched.
  expect(container.textContent).toBe(text);
});
