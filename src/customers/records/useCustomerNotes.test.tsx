/*
 * Runs the notes hook inside a signed-in business and checks both what it reports and what is
 * stored afterwards. watchCalls disturbs chosen calls, so that failed uploads and lost answers can
 * be played through. The cases cover pictures that fail, an edit that meets a colleague's edit,
 * and a note that must not be written twice.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { CustomerNote } from "../../../contracts/records/Customer.ts";
import { addCustomer, readCustomer } from "../../testing/customerTestTools.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../testing/watchCalls.ts";
import { callCustomerNote } from "./noteCalls.ts";
import { useCustomerNotes } from "./useCustomerNotes.ts";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

const makePicture = (name: string) => new File([name], name, { type: "image/png" });

/**
 * Each call makes a customer of its own, so the notes of one test cannot reach another.
 * `page.current.notes` is what the hook shows, while readNotes reads the customer's record anew
 * each time.
 */
async function openNotes() {
  const { customerId } = await addCustomer();
  const onSuccessAdd = vi.fn<(saved: CustomerNote, failedImages: File[]) => void>();
  const onSuccessUpdate = vi.fn<(saved: CustomerNote, failedImages: File[]) => void>();
  const onError = vi.fn();
  const page = await readInBusiness(
    () => useCustomerNotes({ businessId: SALON, customerId, onSuccessAdd, onSuccessUpdate, onError }),
    { businessId: SALON, userId: "aisyah" },
  );
  const readNotes = async () => (await readCustomer(customerId)).notes ?? [];
  return { page, customerId, readNotes, onSuccessAdd, onSuccessUpdate, onError };
}

test("a note is saved without the picture that failed, which can then be added to that same note", async () => {
  const { page, readNotes, onSuccessAdd, onSuccessUpdate } = await openNotes();
  const [good, bad] = [makePicture("good.png"), makePicture("bad.png")];
  // One of the two uploads is refused. The checks below count the pictures and do not ask which of
  // them it was.
  watchCalls({ method: "PUT", address: "/files/", trouble: "refuse" });
  page.current.addNote({ note: { text: "<p>Colour</p>" }, images: [bad, good] });
  await expect.poll(() => onSuccessAdd.mock.calls.length).toBe(1);
  const [saved, failedImages] = onSuccessAdd.mock.calls[0] ?? [{}, []];
  expect(saved.image).toHaveLength(1);
  expect(failedImages).toHaveLength(1);
  await expect.poll(() => page.current.notes).toEqual([saved]);

  // `before` and `note` are the same, so the picture is the whole edit. The unchanged createdAt
  // then shows that the note was extended and not written anew, and the picture stored earlier
  // must stay in front.
  page.current.updateNote({ before: saved, note: saved, images: failedImages });
  await expect.poll(() => onSuccessUpdate.mock.calls.length).toBe(1);
  const notes = await readNotes();
  expect(notes).toMatchObject([{ text: "<p>Colour</p>", createdAt: saved.createdAt }]);
  expect(notes[0]?.image).toHaveLength(2);
  expect(notes[0]?.image?.[0]).toBe(saved.image?.[0]);
});

// Each row holds the text that is sent and the text that must be stored. In the first the member
// has left the text alone, so the colleague's 30 vol stands. In the second the new Gloss line is
// kept together with that correction.
test.each([
  ["a picture alone", "<p>20 vol</p><p>Copper</p>", "<p>30 vol</p><p>Copper</p>"],
  ["a line", "<p>20 vol</p><p>Copper</p><p>Gloss</p>", "<p>30 vol</p><p>Copper</p><p>Gloss</p>"],
])("%s that is added to a note keeps what a colleague has corrected in it", async (_, text, joined) => {
  const { page, customerId, readNotes, onSuccessAdd, onSuccessUpdate } = await openNotes();
  page.current.addNote({ note: { text: "<p>20 vol</p><p>Copper</p>" } });
  await expect.poll(() => onSuccessAdd.mock.calls.length).toBe(1);
  const [before = {}] = await readNotes();
  const corrected = { ...before, text: "<p>30 vol</p><p>Copper</p>", image: ["/theirs.png"] };
  // The correction goes past the hook, so `before` in the next call is older than the stored note.
  // That is the situation under test.
  await callCustomerNote({ businessId: SALON, customerId, action: "edit", note: corrected });
  page.current.updateNote({ before, note: { ...before, text }, images: [makePicture("after.png")] });
  await expect.poll(() => onSuccessUpdate.mock.calls.length).toBe(1);
  const [stored] = await readNotes();
  expect(stored?.text).toBe(joined);
  expect(stored?.image).toEqual(["/theirs.png", expect.stringMatching(/\/files\/.+\.png$/)]);
});

test("a note whose answer is lost is not written twice", async () => {
  const { page, readNotes, onSuccessAdd, onError } = await openNotes();
  // The call is made but its answer never arrives. The hook must still report one success and show
  // one note.
  const lost = { method: "POST", address: "/note", trouble: "lose the answer" } as const;
  const { expectTrouble } = watchCalls(lost);
  page.current.addNote({ note: { text: "Same" } });
  await expect.poll(() => onSuccessAdd.mock.calls.length).toBe(1);
  await expect.poll(() => page.current.notes).toHaveLength(1);
  // The refetch after the first note has to be over, or it could meet the refusal that is meant
  // for the second one.
  await expect.poll(() => page.queryClient.isFetching()).toBe(0);

  // The same words again are another note.
  expectTrouble(lost, { method: "GET", address: "/customers/", trouble: "refuse" });
  page.current.addNote({ note: { text: "Same" } });
  await expect.poll(() => onError.mock.calls.length).toBe(1);
  // With the answer lost and the customer's record refused as well, nothing can tell whether the
  // note was written, and the hook says so instead of guessing.
  expect(onError.mock.calls[0]?.[0]).toMatchObject({ name: "OutcomeUnknown" });
  page.current.addNote({ note: { text: "Same, and more" } });
  await expect.poll(() => onSuccessAdd.mock.calls.length).toBe(2);
  // Three calls of addNote leave two notes: the changed text has taken the place of the try whose
  // outcome was unknown. The newest stands first.
  expect((await readNotes()).map(({ text }) => text)).toEqual(["Same, and more", "Same"]);
});
