/*
 * Draws the record page in a browser around a small two-field form and checks it through reading,
 * typing, saving, failing and leaving. openRoom keeps the page's description in state and hands
 * back change, so a test can pass in a new reading or an error as a parent would. Its save is a
 * mock that answers with the values it was given, unless a test queues another answer. What a save
 * would send is read from the edit handed to that mock, whose changes method compares the form
 * with a given stored record.
 */
import { use, useState } from "react";
import { Link, useLocation } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import * as z from "zod/mini";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { FULL_PERMISSIONS } from "../../core/permissions/EvaluatedPermission.ts";
import { TextField } from "../../design-system/fields/TextField.tsx";
import { useField } from "../../design-system/forms/useField.ts";
import type { FormEdit } from "../../design-system/forms/useRecordForm.ts";
import { causeFault } from "../../testing/causeFault.ts";
import { drawInSalon } from "../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../testing/watchCalls.ts";
import { RecordPage, type RecordPageProps } from "./RecordPage.tsx";

interface Room {
  name: string;
  floor?: string;
  /**
   * No field on the form edits this, so it shows whether a save carries along what the form does
   * not know.
   */
  unknown?: object;
  image?: File;
  imageUrl?: string;
}

type Description = Partial<RecordPageProps<Room>>;

const ROOM: Room = { name: "Jasmine", floor: "First", unknown: { kept: true } };
/**
 * Only the name is listed, and z.object leaves unlisted keys out of its result, yet floor and
 * unknown are expected in what is saved. Trimming comes before the length check, so spaces alone
 * count as empty.
 */
const schema = z.object({
  name: z.string().check(z.trim(), z.minLength(1, { error: "FieldCannotBeEmpty" })),
});
const nameField = page.getByLabelText("name");
const floorField = page.getByLabelText("floor");
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Notes each rendering of a field by its name, so that a test can tell which fields were drawn
 * again.
 */
const drawn = vi.fn();
const SLOW_PAGE = "/rooms/slow";
/**
 * Made once outside the component, so that each rendering waits on the same promise.
 */
const NEVER = new Promise(() => {});

function Field({ name }: { name: "name" | "floor" }) {
  // A missing value becomes an empty string, so the text field gets a string even when floor is
  // undefined.
  const { value = "", ...field } = useField<Room, typeof name>(name);
  drawn(name);
  return <TextField {...field} value={value} label={name} />;
}

/**
 * The level is the right to the catalogues: with 2 the fields can be edited, with 1 they are
 * disabled.
 */
async function openRoom(first: Description, level: 0 | 1 | 2 = 2) {
  const save = vi.fn(async ({ values }: FormEdit<Room>): Promise<Room | undefined> => values);
  let change: (next: Description) => void = () => {};
  function Page() {
    const [description, setDescription] = useState(first);
    // The setter replaces the whole description. A key that the next one leaves out, such as
    // error, is gone and the defaults below count again.
    change = setDescription;
    // On this path the page suspends for good, like one whose drawing takes very long. Unlike
    // other hooks, use may stand behind a condition.
    if (useLocation().pathname === SLOW_PAGE) use(NEVER);
    return (
      <RecordPage<Room>
        href={ROUTES.CATALOGUES_SERVICES_DETAILS}
        formName="Room"
        heading={({ name }) => ({ title: name || "-", breadcrumbs: [] })}
        record={undefined}
        schema={schema}
        save={save}
        {...description}
      >
        <Field name="name" />
        <Field name="floor" />
        <Link to="/home">Add another</Link>
      </RecordPage>
    );
  }
  const screen = await drawInSalon(<Page />, {
    permission: { permissions: { ...FULL_PERMISSIONS, catalogues: level } },
  });
  // Looks up change at the time of the call, so it reaches the setter of the latest rendering and
  // not the empty function it began as.
  return { ...screen, save, change: (next: Description) => change(next) };
}

beforeEach(async () => {
  await page.viewport(1280, 800);
  await clearDevice();
  await signIn("aisyah");
});

test("there is no form while the record is read, has failed or does not exist, and each id begins anew", async () => {
  const { change, getByText } = await openRoom({});
  // Without a record the heading function gets an empty object and returns "-", which the page
  // replaces with the form's name.
  await expect.element(page.getByRole("heading", { name: "Room" })).toBeVisible();
  expect([nameField.query(), button("Save").query()]).toEqual([null, null]);
  const refetch = vi.fn();
  change({ error: new TypeError("Failed to fetch"), refetch });
  await button("Try again").click();
  expect(refetch).toHaveBeenCalledOnce();
  change({ record: null });
  await expect.element(getByText("Room not found")).toBeVisible();
  change({ record: ROOM, id: "one" });
  await nameField.fill("Half typed");
  // A new id gives the form a new key, so the half-typed name is dropped with the old form instead
  // of being kept as an edit.
  change({ record: { name: "Orchid" }, id: "other" });
  await expect.element(nameField).toHaveValue("Orchid");
});

test("a new reading fills the untouched fields, and only the edit counts as a change", async () => {
  const { change, save, appStore } = await openRoom({ record: ROOM });
  await nameField.fill("Orchid");
  await expect.element(page.getByRole("heading", { name: "Orchid" })).toBeVisible();
  // Forgets the earlier renderings, so only those caused by the next key press count. Typing in
  // one field must not draw the other again.
  drawn.mockClear();
  await userEvent.keyboard(" ");
  expect(drawn).not.toHaveBeenCalledWith("floor");

  // The name has been edited and stays "Orchid " with its space; the untouched floor follows the
  // new reading and becomes empty.
  change({ record: { ...ROOM, name: "Lotus", floor: undefined } });
  await expect.element(floorField).toHaveValue("");
  await expect.element(nameField).toHaveValue("Orchid ");
  await expect.element(nameField).toHaveFocus();
  await button("Save").click();
  await expect.poll(() => appStore.getState().globalToasts).toMatchObject([{ title: "Room saved" }]);
  const [edit] = save.mock.lastCall ?? [];
  expect(edit?.values).toEqual({ name: "Orchid", unknown: { kept: true } });
  // The given record has the floor "First" and the form has none, but nobody edited the floor, so
  // only the name counts. The strict comparison would also fail on a floor key that is undefined.
  expect(edit?.changes({ ...ROOM, name: "Lotus" })).toStrictEqual({ name: "Orchid" });
  // This stays the name from when the editing began, although "Lotus" has been read since.
  expect(edit?.before.name).toBe("Jasmine");
  await expect.element(button("Cancel")).toBeDisabled();

  // After a save, Cancel goes back to what was saved, so the name is "Orchid" and neither
  // "Jasmine" nor "Lotus".
  await floorField.fill("Roof");
  await button("Cancel").click();
  await expect.element(floorField).toHaveValue("");
  await expect.element(nameField).toHaveValue("Orchid");
});

test("a wrong field, a refusal and a second press save nothing, and nothing that is typed gets lost", async () => {
  const { save, getByText } = await openRoom({ record: ROOM });
  await nameField.fill("");
  await button("Save").click();
  await expect.poll(() => getByText("name cannot be empty").elements()).toHaveLength(2);
  await nameField.fill("Orchid");
  save.mockRejectedValueOnce(new Error("Not today"));
  await button("Save").click();
  await expect.element(getByText("Not today")).toBeVisible();

  // The answer is held back, so that the second Enter and the typing in floor both happen while
  // the save is still running.
  const answer = Promise.withResolvers<Room>();
  save.mockReturnValueOnce(answer.promise);
  await nameField.click();
  await userEvent.keyboard("{Enter}{Enter}");
  await floorField.fill("Roof");
  answer.resolve({ ...ROOM, name: "ORCHID" });
  // The name was not touched after the save began and takes the stored spelling. The floor was, so
  // it stays as an unsaved edit and Cancel is enabled.
  await expect.element(nameField).toHaveValue("ORCHID");
  await expect.element(floorField).toHaveValue("Roof");
  await expect.element(button("Cancel")).toBeEnabled();
  // One call was refused and one answers both presses of Enter; the empty name never got as far as
  // save.
  expect(save).toHaveBeenCalledTimes(2);
});

test("what a save has stored although its answer was lost can be taken back, and a colleague's change stays", async () => {
  const { save, getByText } = await openRoom({ record: ROOM });
  save.mockRejectedValueOnce(new Error("No answer"));
  await nameField.fill("Orchid");
  await floorField.fill("Roof");
  await button("Save").click();
  await expect.element(getByText("No answer")).toBeVisible();
  // This is the name that was first read. Compared with that reading alone it would look
  // unchanged, though the failed save may have stored "Orchid".
  await nameField.fill("Jasmine");
  save.mockRejectedValueOnce(new Error("No answer again"));
  await button("Save").click();
  await expect.element(getByText("No answer again")).toBeVisible();
  await button("Save").click();
  await expect.poll(() => save.mock.calls).toHaveLength(3);
  const [edit] = save.mock.lastCall ?? [];
  expect(edit?.changes({ ...ROOM, name: "Orchid", floor: "Roof" })).toEqual({ name: "Jasmine" });
  // The floor was not stored, and each field counts for itself.
  expect(edit?.changes({ ...ROOM, name: "Orchid" })).toEqual({ name: "Jasmine", floor: "Roof" });
  // "Lotus" is neither the name that was read nor the one that was sent, so someone else wrote it
  // and the edit leaves it alone.
  expect(edit?.changes({ ...ROOM, name: "Lotus" })).toEqual({ floor: "Roof" });
});

test("what was put back after a failed save stays so when the record is read again, with what was stored", async () => {
  const { change, save, getByText } = await openRoom({ record: ROOM });
  save.mockRejectedValueOnce(new Error("No answer"));
  await nameField.fill("Orchid");
  await button("Save").click();
  await expect.element(getByText("No answer")).toBeVisible();
  await nameField.fill("Jasmine");
  // The reading shows that the failed save did store its name, and brings a floor this form never
  // sent.
  const stored = { ...ROOM, name: "Orchid", floor: "Ground" };
  change({ record: stored });
  await expect.element(floorField).toHaveValue("Ground");
  await expect.element(nameField).toHaveValue("Jasmine");
  await button("Save").click();
  await expect.poll(() => save.mock.calls).toHaveLength(2);
  expect(save.mock.lastCall?.[0].changes(stored)).toEqual({ name: "Jasmine" });
});

test("a picture is stored first and once, and without it nothing is saved", async () => {
  // The test presses Save without typing first, so the form has to count as unsaved from the
  // start.
  const { save, getByText, visits } = await openRoom({
    record: { ...ROOM, image: new File(["picture"], "room.png", { type: "image/png" }) },
    startsUnsaved: true,
    pictures: { image: { purpose: "ServiceImage", addressField: "imageUrl" } },
    buildSavedLink: () => "/saved",
  });
  await causeFault({ method: "PUT", path: "/files/", kind: "refuse", times: 1 });
  await button("Save").click();
  await expect.element(getByText(/picture could not be uploaded/)).toBeVisible();
  expect(save).not.toHaveBeenCalled();

  // Watching starts after the refused upload, so the two saves below must share a single PUT: the
  // second reuses the stored picture.
  const { sent } = watchCalls();
  save.mockRejectedValueOnce(new Error("Not today"));
  await button("Save").click();
  await expect.element(getByText("Not today")).toBeVisible();
  await button("Save").click();
  await expect.poll(() => visits).toEqual(["/saved"]);
  // The strict comparison has no image key: the address in imageUrl takes the file's place.
  expect(save.mock.lastCall?.[0].values).toStrictEqual({
    ...ROOM,
    imageUrl: expect.stringContaining("/files/"),
  });
  expect(sent.filter(({ method }) => method === "PUT")).toHaveLength(1);
});

test("nothing is typed into a new record while it is being saved, for another page follows", async () => {
  const { save, getByText } = await openRoom({ record: { name: "" }, buildSavedLink: () => "/saved" });
  const answer = Promise.withResolvers<Room>();
  save.mockReturnValueOnce(answer.promise);
  await nameField.fill("Jasmine");
  await userEvent.keyboard("{Enter}");
  // Waits until the save is under way, so that the next keys fall into it and must not reach the
  // field.
  await expect.poll(() => save.mock.calls).toHaveLength(1);
  await userEvent.keyboard(" is ours");
  answer.reject(new Error("Not today"));
  await expect.element(getByText("Not today")).toBeVisible();
  await expect.element(nameField).toHaveValue("Jasmine");
  // Filling needs an editable field, so this also checks that the refusal opened the form again.
  await nameField.fill("Orchid");
});

test("who may only look saves nothing, also where the fields stay open", async () => {
  const { change, save } = await openRoom({ record: ROOM }, 1);
  await expect.element(nameField).toBeDisabled();
  // The new id builds the form afresh. Its fields now accept text, but the right to save is still
  // missing, so Enter must do nothing.
  change({ record: ROOM, keepsFieldsOpen: true, id: "open" });
  await nameField.fill("Orchid");
  await userEvent.keyboard("{Enter}");
  await expect.element(button("Save")).toBeDisabled();
  expect(save).not.toHaveBeenCalled();
});

test("who adds another before the saved record's page is drawn gets an empty form", async () => {
  const { appStore } = await openRoom({ record: { name: "" }, buildSavedLink: () => SLOW_PAGE });
  // The toasts add up, so each round waits for the one at its own index: 0 for "Jasmine", 1 for
  // "Orchid".
  for (const [told, name] of ["Jasmine", "Orchid"].entries()) {
    await nameField.fill(name);
    await button("Save").click();
    await expect.poll(() => appStore.getState().globalToasts[told]).toBeDefined();
    await page.getByText("Add another").click();
    // Path and id are the same as before, so only the visit count in the form's key can empty it.
    // The second round shows that it rises again.
    await expect.element(nameField).toHaveValue("");
  }
});
