/*
 * Browser tests that draw the file controls and the form field in a real page and use them as a
 * person would. The controls that take a file as their value do not keep it themselves, so those
 * tests wrap them in a small Owner whose state feeds each change back. Files reach a control
 * through the file input found in the document, or through drag events made by hand. What is then
 * checked is what the page shows and what the callbacks were told, in which order.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { DocumentUploader } from "./DocumentUploader.tsx";
import { FileDropzone } from "./FileDropzone.tsx";
import { FileInput } from "./FileInput.tsx";
import { FillableField, type FillableFieldProps } from "./FillableField.tsx";
import { ImageGalleryUploader } from "./ImageGalleryUploader.tsx";
import { ImageUploader, type ImageUploaderProps } from "./ImageUploader.tsx";

const stage = { wrapper: GalleryStage };
const button = (name: string) => page.getByRole("button", { name, exact: true });
const createFile = (name: string, type = "image/svg+xml") =>
  new File(['<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>'], name, { type });

/**
 * Takes the first file input in the document, so a test should draw one control at a time. It is
 * looked up afresh on each call, because a control may draw another input after a change.
 */
function findChooser(): HTMLInputElement {
  const chooser = document.querySelector<HTMLInputElement>("input[type=file]");
  if (chooser === null) throw new Error("There is nothing to choose a file with");
  return chooser;
}

function drop(target: Element, ...files: File[]) {
  const dataTransfer = new DataTransfer();
  for (const file of files) dataTransfer.items.add(file);
  // dispatchEvent returns false once a listener calls preventDefault, hence the negation. A
  // browser lets go of files only over an element that cancelled dragover, but an event made by
  // hand would arrive anyway, so the cancelling is checked here.
  const mayDrop = !target.dispatchEvent(new DragEvent("dragover", { bubbles: true, cancelable: true }));
  expect(mayDrop).toBe(true);
  target.dispatchEvent(new DragEvent("drop", { bubbles: true, cancelable: true, dataTransfer }));
}

test.each([
  ["field", FileInput],
  ["drop zone", DocumentUploader],
])("a file in a %s can be removed and chosen again", async (_name, Control) => {
  // One mock takes the calls of both callbacks, so that their order towards each other can be
  // checked too.
  const told = vi.fn();
  function Owner() {
    const [file, setFile] = useState<File | null>(null);
    return (
      <Control
        value={file}
        onChange={(next) => {
          told(next?.name);
          setFile(next);
        }}
        onRemove={() => told("removed")}
      />
    );
  }
  const { getByText } = await render(<Owner />, stage);
  // The second round is the point: a file of the same name must be taken again after the first was
  // removed.
  for (const _time of [1, 2]) {
    await userEvent.upload(findChooser(), createFile("march.csv", "text/csv"));
    await expect.element(getByText("march.csv")).toBeVisible();
    // The browser tells of a file only when it is not the one that the chooser holds.
    expect(findChooser().value).toBe("");
    await button("Remove").click();
    await expect.element(getByText("march.csv")).not.toBeInTheDocument();
  }
  // Each round gives three entries: the name, then undefined from onChange(null), then "removed".
  // The owner's value is therefore already cleared when onRemove is called.
  expect(told.mock.calls.flat()).toEqual([
    "march.csv",
    undefined,
    "removed",
    "march.csv",
    undefined,
    "removed",
  ]);
});

test("pictures gather in a drop zone, each shown from its own file", async () => {
  function Owner() {
    const [files, setFiles] = useState<File[]>([]);
    return <FileDropzone files={files} onChange={setFiles} />;
  }
  const { getByRole, getByText } = await render(<Owner />, stage);
  // Both files bear the same name, so a control that told them apart by name would mix them up.
  await userEvent.upload(findChooser(), [createFile("image.jpg"), createFile("image.jpg")]);
  // The dropped file has to join the two chosen ones: only then is there an "Upload 3".
  drop(getByText("Drop file here").element(), createFile("last.jpg"));
  await expect
    .element(getByRole("img", { name: "Upload 3" }))
    .toHaveAttribute("src", expect.stringMatching("^blob:"));
  // A function, so that the poll below reads the page again at each try.
  const addresses = () =>
    getByRole("img")
      .elements()
      .map((image) => image.getAttribute("src"));
  const [first, , third] = addresses();
  await button("Remove Upload 2").click();
  // The neighbours must keep the very addresses they had. Equal counts alone would not show that
  // the right picture went.
  await expect.poll(addresses).toEqual([first, third]);
});

test("the picture of a record follows the form, and gives way to the stored one", async () => {
  const onRemove = vi.fn();
  function Owner() {
    const [file, setFile] = useState<File | null>(null);
    return (
      <>
        <ImageUploader value={file} onChange={setFile} onRemove={onRemove} defaultValue="/sharing-card.png" />
        <button type="button" onClick={() => setFile(null)}>
          Reset
        </button>
      </>
    );
  }
  const { getByRole } = await render(<Owner />, stage);
  const picture = getByRole("presentation");
  // The first round starts from the stored picture and the second from that of a.svg, so a new
  // choice must replace both a stored and a picked picture.
  for (const name of ["a.svg", "b.svg"]) {
    const before = picture.element().getAttribute("src");
    await userEvent.upload(findChooser(), createFile(name));
    await expect.element(picture).not.toHaveAttribute("src", before);
  }
  await expect.element(picture).toHaveAttribute("src", expect.stringMatching("^blob:"));
  // Reset only sets the value to null from outside. The control has to drop the picked picture by
  // itself and fall back to defaultValue.
  await button("Reset").click();
  await expect.element(picture).toHaveAttribute("src", "/sharing-card.png");
  await button("Remove the picture").click();
  // Once in the whole test: neither the two choices nor the reset may count as a removal.
  expect(onRemove).toHaveBeenCalledOnce();
});

const pictures = Array.from({ length: 25 }, (_, index) => createFile(`${index}.svg`));

// Each row holds a name, the props, the chosen files, how many of them reach onChange, and the
// message. In the grid, 20 of the 25 pictures are taken and 5 left out; with hidePreview all 25
// pass and no message appears.
test.each<[string, ImageUploaderProps, File[], number, string | undefined]>([
  ["a field", { value: null }, [createFile("iphone.heic", "image/heic")], 0, "Only pictures can be"],
  ["a field", { value: null }, pictures, 1, "Only 1 can be added."],
  ["a grid", { mode: "multiple", variant: "gallery" }, pictures, 20, "Only 20 can be added."],
  ["a page's own list", { mode: "multiple", hidePreview: true }, pictures, 25, undefined],
])("%s says what it leaves out", async (_name, props, chosen, taken, message) => {
  const onChange = vi.fn();
  const { getByRole } = await render(<ImageUploader {...Object.assign(props, { onChange })} />, stage);
  // Lets even the field for one picture receive 25 files, so that the limit of the control is
  // tested and not that of the browser's input.
  findChooser().multiple = true;
  await userEvent.upload(findChooser(), chosen);
  // onChange may get one file or a list. Wrapping and flattening makes a list of both, and a mock
  // that was never called counts as 0.
  expect([onChange.mock.lastCall?.[0] ?? []].flat()).toHaveLength(taken);
  if (message) await expect.element(getByRole("alert")).toMatchTextContent(message);
  else expect(getByRole("alert").elements()).toEqual([]);
});

test.each([
  [18, "2 slots remaining"],
  [19, "1 slot remaining"],
  [20, undefined],
])("a gallery with %i pictures of 20 has room: %s", async (count, room) => {
  // The query string makes each address different while all of them load the same picture.
  const imageUrls = Array.from({ length: count }, (_, index) => `/sharing-card.png?${index}`);
  const actions = { onImageUpload: vi.fn(), onImageRemove: vi.fn() };
  const { getByText } = await render(<ImageGalleryUploader imageUrls={imageUrls} {...actions} />, stage);
  await button("Remove Gallery image 2").click();
  // Labels count from 1 and the callback from 0, so "Gallery image 2" is reported as 1.
  expect(actions.onImageRemove).toHaveBeenCalledExactlyOnceWith(1);
  // Compares the whole list of matches, so a full gallery must show no such text at all: 20 of 20
  // gives an empty list.
  expect(
    getByText(/remaining/)
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(room ? [room] : []);
});

// Each row holds the props, the accessible name of the only button or undefined for none, and a
// text that must be visible. The draft row passes onViewClick as undefined on purpose: the props
// are spread last, so it takes away the handler set before them.
test.each<[FillableFieldProps, string | undefined, string | undefined]>([
  [{ status: "empty" }, "Consent Fill", undefined],
  [{ status: "empty", readMode: true, placeholder: "Nothing yet" }, undefined, "Nothing yet"],
  [{ status: "draft", onViewClick: undefined }, undefined, "Draft"],
  [{ status: "completed" }, "View", "Completed"],
])("a form behind a field: %o", async (props, action, shown) => {
  const open = vi.fn();
  const { getByRole, getByText } = await render(
    <FillableField label="Consent" onFillClick={open} onViewClick={open} {...props} />,
    stage,
  );
  await expect.element(getByText("Consent")).toBeVisible();
  if (shown) await expect.element(getByText(shown)).toBeVisible();
  expect(getByRole("button").elements()).toHaveLength(action ? 1 : 0);
  if (!action) return;
  await button(action).click();
  expect(open).toHaveBeenCalledOnce();
});
