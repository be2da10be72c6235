/*
 * Runs the hook in a browser page against real local storage, emptied around each test. The tests
 * compare the value the hook returns with the raw text under the key, since the two may differ: a
 * default is shown but not stored.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useLocalStorageState } from "./useLocalStorageState.ts";

beforeEach(() => localStorage.clear());
afterEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
});

// "A4 landscape" is not JSON, so it is read as plain text. The last row has no record and gets the
// default.
test.each([
  ['{"size":"A4"}', { size: "A4" }],
  ["null", null],
  ["A4 landscape", "A4 landscape"],
  [null, "default"],
])("stored as %s it is read as %o", async (stored, value) => {
  if (stored !== null) localStorage.setItem("paper", stored);
  const { result } = await renderHook(() => useLocalStorageState<unknown>("paper", "default"));
  expect(result.current[0]).toEqual(value);
  // Reading writes nothing back, not even the default.
  expect(localStorage.getItem("paper")).toBe(stored);
});

test("changes build on one another and are stored at once", async () => {
  const { result, act } = await renderHook(() => useLocalStorageState<string[]>("printers", []));
  await act(() => {
    const [, setPrinters] = result.current;
    // Both calls use the setter of one drawing. The second still sees "bar", because it reads the
    // store and not the drawn value.
    setPrinters((printers) => [...printers, "bar"]);
    setPrinters((printers) => [...printers, "desk"]);
    expect(localStorage.getItem("printers")).toBe('["bar","desk"]');
  });
  expect(result.current[0]).toEqual(["bar", "desk"]);
});

test("another key is another value, and without a key nothing is stored", async () => {
  localStorage.setItem("layout-b", '"wide"');
  const { result, rerender, act } = await renderHook((key: string | undefined = "layout-a") =>
    useLocalStorageState(key || undefined, "narrow"),
  );
  await act(() => result.current[1]("tall"));
  await rerender("layout-b");
  expect(result.current[0]).toBe("wide");
  await rerender("layout-c");
  expect(result.current[0]).toBe("narrow");
  await rerender("");
  await act(() => result.current[1]("mine"));
  expect(result.current[0]).toBe("mine");
  // "layout-c" was only read and "mine" was set without a key, so neither appears.
  expect({ ...localStorage }).toEqual({ "layout-a": '"tall"', "layout-b": '"wide"' });
});

test("what the device cannot keep still holds on the screen", async () => {
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  const { result, act } = await renderHook(() => useLocalStorageState("paper", "A4"));
  await act(() => result.current[1]("A5"));
  expect(result.current[0]).toBe("A5");
});
