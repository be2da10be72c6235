/*
 * Runs the notes of a customer profile in a real browser, mostly through the paths where something
 * goes wrong: pictures that fail, answers that get lost, notes deleted by someone else and refused
 * calls. Each test adds its own customer, opens the profile and acts through buttons and text
 * boxes. watchCalls brings the trouble about for the calls that match a method and address. The
 * outcome is checked twice, on the screen and in the stored record.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { addCustomer, readCustomer } from "../../../../testing/customerTestTools.ts";
import { openProfile } from "../../../../testing/openProfile.tsx";
import { clearDevice, SALON, signIn } from "../../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../../testing/watchCalls.ts";
import { callCustomerNote } from "../../../records/noteCalls.ts";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

/**
 * Locators are looked up anew at each use, so those returned here still work after the page is
 * redrawn. readNotes asks for the stored record and does not depend on what the page shows.
 */
async function openNotes() {
  const { customerId } = await addCustomer();
  const screen = await openProfile(customerId);
  const { getByRole } = screen;
  const notes = getByRole("article");
  return {
    ...screen,
    customerId,
    notes,
    composer: getByRole("textbox", { name: "Add notes here" }).first(),
    // The exact name keeps longer names that contain it from matching, and first() settles on one
    // button when both the composer and a note offer it.
    press: (name: string) => getByRole("button", { name, exact: true }).first().click(),
    readNotes: async () => (await readCustomer(customerId)).notes ?? [],
  };
}

/**
 * Takes the first file input in the document, so the chooser has to be open already; the error
 * makes a missing one plain.
 */
async function attach(...names: string[]) {
  const chooser = document.querySelector("input[type=file]");
  if (chooser === null) throw new Error("There is nothing to pick a file with");
  const files = names.map((name) => new File(["<svg/>"], name, { type: "image/svg+xml" }));
  await userEvent.upload(chooser, files);
}

test("pictures that failed stay with the composer, and go to the same note with the next press", async () => {
  const { composer, press, getByText, getByRole, notes, readNotes } = await openNotes();
  await composer.click();
  await userEvent.keyboard("Copper, 20 minutes");
  await press("Add photos");
  await attach("before.svg", "after.svg");
  await press("Done");
  // Only one of the two uploads is refused: the other picture shows up on the note, and the next
  // press can deliver the rest.
  watchCalls({ method: "PUT", address: "/files/", trouble: "refuse" });
  await press("Save");
  await expect.element(getByText("Some pictures were not stored")).toBeVisible();
  await expect.element(notes.getByRole("img", { name: "Image 0" })).toBeVisible();
  await press("Save");
  await expect.element(notes.getByRole("img", { name: "Image 1" })).toBeVisible();
  await expect.element(getByRole("button", { name: "Save" })).not.toBeInTheDocument();
  const stored = await readNotes();
  // A list of one entry matches only if exactly one note is stored, so the second press must not
  // have added another. Both pictures have to be on it.
  expect(stored).toMatchObject([{ text: "<p>Copper, 20 minutes</p>" }]);
  expect(stored[0]?.image).toHaveLength(2);

  await notes.getByRole("button", { name: "Image 1" }).click();
  await getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
});

test.each(["after Cancel", "over it"])(
  "a note whose answer was lost is not replaced by one written %s",
  async (how) => {
    const { composer, press, getByText, notes, readNotes } = await openNotes();
    await composer.click();
    await userEvent.keyboard("First");
    // The note is stored although its answer never arrives, which is why the page can only say
    // that it may have been saved.
    watchCalls(
      { method: "POST", address: "/note", trouble: "lose the answer" },
      { method: "GET", address: "/customers/", trouble: "stay away" },
    );
    await press("Save");
    await expect.element(getByText(/may or may not have been saved/)).toBeVisible();
    await expect.element(notes.getByText("First")).toBeVisible();
    if (how === "after Cancel") await press("Cancel");
    await composer.click();
    // Selecting everything first means the typing replaces what is still in the box when there was
    // no Cancel.
    await userEvent.keyboard("{ControlOrMeta>}a{/ControlOrMeta}Second");
    await press("Save");
    // Without Cancel, the first press reports that the earlier note was saved after all, and it
    // takes another press to store the new text.
    if (how === "over it") {
      await expect.element(getByText(/was saved after all/)).toBeVisible();
      await press("Save");
    }
    await expect.element(notes.getByText("Second")).toBeVisible();
    // Both notes must exist, newest first; a single entry would mean that the second had
    // overwritten the first.
    expect((await readNotes()).map(({ text }) => text)).toEqual(["<p>Second</p>", "<p>First</p>"]);
  },
);

test.each(["saves", "reads the list again"])(
  "what was written in a note that a colleague has deleted stays when the person %s",
  async (what) => {
    const { customerId, composer, press, getByRole, notes, readNotes } = await openNotes();
    for (const text of ["First", "Second", "Third"]) {
      await composer.click();
      await userEvent.keyboard(text);
      await press("Save");
      await expect.element(notes.getByText(text)).toBeVisible();
    }
    // Each note was awaited before the next was written, so the order is Third, Second, First, and
    // index 1 is "Second".
    const second = notes.nth(1);
    await second.getByRole("button", { name: "Edit Note" }).click();
    await second.getByRole("textbox").click();
    await userEvent.keyboard("{End}, and more");
    // Skips the newest note and takes the one being edited, which has the same index in the stored
    // list.
    const [, note = {}] = await readNotes();
    // Calls the service directly, as another desk would, so the open page does not learn of it
    // until it saves or refreshes.
    await callCustomerNote({ businessId: SALON, customerId, action: "delete", note });
    if (what === "saves") await second.getByRole("button", { name: "Save" }).click();
    else {
      await press("More");
      await getByRole("menuitem", { name: "Refresh" }).click();
    }
    await expect.element(second.getByText(/was deleted in the meantime/)).toBeVisible();
    await expect.element(second.getByRole("textbox")).toMatchTextContent("Second, and more");
    await expect.element(second.getByRole("button", { name: "Save" })).not.toBeInTheDocument();
    await second.getByRole("button", { name: "Cancel" }).click();
    // Cancelling lets go of the deleted note, so only Third and First remain, each with its edit
    // button.
    await expect.poll(() => notes.getByRole("button", { name: "Edit Note" }).elements()).toHaveLength(2);
  },
);

test("one note at a time is edited, and what the service refuses says so where it was tried", async () => {
  const { composer, press, getByText, getByRole, notes, readNotes } = await openNotes();
  for (const text of ["First", "Second"]) {
    await composer.click();
    await userEvent.keyboard(text);
    await press("Save");
    await expect.element(notes.getByText(text)).toBeVisible();
  }
  await notes.nth(0).getByRole("button", { name: "Edit Note" }).click();
  // While one note is open, neither it nor the other offers editing.
  await expect.poll(() => getByRole("button", { name: "Edit Note" }).elements()).toEqual([]);
  await notes.nth(0).getByRole("textbox").click();
  await userEvent.keyboard("{End}, and more");
  // Looking for something else must not take away what is being written.
  await getByRole("searchbox", { name: "searchnotes" }).fill("first");
  // The search now matches only the other note, yet the open one must still be at index 0 to be
  // saved, refused and saved again.
  const { expectTrouble } = watchCalls({ method: "POST", address: "/note", trouble: "refuse" });
  await notes.nth(0).getByRole("button", { name: "Save" }).click();
  await expect.element(notes.nth(0).getByText("Not today")).toBeVisible();
  await notes.nth(0).getByRole("button", { name: "Save" }).click();
  // Once saved, "Second, and more" no longer matches the search and leaves the list. One note is
  // left, so the locator needs no index from here on.
  await expect.element(notes).toMatchTextContent("First");
  expect((await readNotes()).map(({ text }) => text)).toEqual(["<p>Second, and more</p>", "<p>First</p>"]);

  // Sets up one more refusal, this time for the deletion, which uses the same address.
  expectTrouble({ method: "POST", address: "/note", trouble: "refuse" });
  const remove = async () => {
    await notes.getByRole("button", { name: "Delete Note" }).click();
    await getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  };
  await remove();
  await expect.element(notes.getByText("Not today")).toBeVisible();
  expect(await readNotes()).toHaveLength(2);
  await remove();
  await expect.element(getByText("Note successfully deleted")).toBeVisible();
  // The edited note is still stored, but the search for "first" is still in place and hides it, so
  // the list looks empty.
  await expect.element(getByText("No notes found")).toBeVisible();
});
