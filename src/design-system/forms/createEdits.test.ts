import * as fc from "fast-check";
import { expect, test } from "vitest";
import { joinCount } from "../../core/services/joinCount.ts";
import { createEdits } from "./createEdits.ts";

interface Customer {
  tags: string[];
  name: string;
  address: { street: string; city: string };
}

const OWN_TAGS = ["VIP", "Regular"];
const THEIR_TAGS = ["Bride", "Student"];
/** Two services store one half each. */
const HALVES = [["tags"], ["name", "address"]] as const;

const toggle = (tags: readonly string[], tag: string) =>
  tags.includes(tag) ? tags.filter((other) => other !== tag) : [...tags, tag];

type Step =
  | { doing: "tick"; tag: string }
  | { doing: "type"; field: "name" | "street"; text: string }
  | { doing: "read" }
  | { doing: "colleague ticks"; tag: string }
  | { doing: "colleague types"; text: string }
  | { doing: "save"; stored: boolean[]; isAnswered: boolean; meanwhile: Step[] };

const doing = <Doing extends Step["doing"]>(name: Doing) => fc.constant(name);
const besideSaves: fc.Arbitrary<Step>[] = [
  fc.record({ doing: doing("tick"), tag: fc.constantFrom(...OWN_TAGS) }),
  fc.record({
    doing: doing("type"),
    field: fc.constantFrom("name", "street"),
    text: fc.constantFrom("old", "own 1", "own 2"),
  }),
  fc.record({ doing: doing("read") }),
  fc.record({ doing: doing("colleague ticks"), tag: fc.constantFrom(...THEIR_TAGS) }),
  fc.record({ doing: doing("colleague types"), text: fc.constantFrom("old", "theirs 1", "theirs 2") }),
];
const save: fc.Arbitrary<Step> = fc.record({
  doing: doing("save"),
  stored: fc.array(fc.boolean(), { minLength: 2, maxLength: 2 }),
  isAnswered: fc.boolean(),
  meanwhile: fc.array(fc.oneof(...besideSaves), { maxLength: 2 }),
});

/** A form, its record, and what each side has done last to the things that are its own. */
function open() {
  const first: Customer = { tags: ["VIP", "Bride"], name: "old", address: { street: "old", city: "old" } };
  const edits = createEdits(first);
  let record = first;
  let shown = first;
  let isSaving = false;
  const own = (customer: Customer) => ({
    tags: OWN_TAGS.filter((tag) => customer.tags.includes(tag)),
    name: customer.name,
    street: customer.address.street,
  });
  const theirs = (customer: Customer) => ({
    tags: THEIR_TAGS.filter((tag) => customer.tags.includes(tag)),
    city: customer.address.city,
  });
  let done = { own: own(first), theirs: theirs(first) };

  const read = (next = record) => {
    shown = { ...shown, ...edits.follow(next, shown, isSaving) };
    expect(own(shown)).toEqual(done.own);
  };

  function take(step: Step) {
    if (step.doing === "tick") shown = { ...shown, tags: toggle(shown.tags, step.tag) };
    if (step.doing === "type")
      shown =
        step.field === "name"
          ? { ...shown, name: step.text }
          : { ...shown, address: { ...shown.address, street: step.text } };
    if (step.doing === "colleague ticks") record = { ...record, tags: toggle(record.tags, step.tag) };
    if (step.doing === "colleague types")
      record = { ...record, address: { ...record.address, city: step.text } };
    if (step.doing.startsWith("colleague")) done = { ...done, theirs: theirs(record) };
    else if (step.doing !== "save") done = { ...done, own: own(shown) };
    if (step.doing === "read") read();
    if (step.doing === "save") press(step.stored, step.isAnswered, step.meanwhile);
  }

  function press(stored: readonly boolean[], isAnswered: boolean, meanwhile: readonly Step[]) {
    const { before } = edits.press(shown);
    const pressed = done.own;
    const joined = { ...record, ...edits.send({ before, typed: shown }).changes(record) };
    isSaving = true;
    // Other screens show it at once.
    read(joined);
    HALVES.forEach((fields, half) => {
      if (stored[half])
        record = { ...record, ...Object.fromEntries(fields.map((name) => [name, joined[name]])) };
    });
    const saved = record;
    for (const step of meanwhile) take(step);
    isSaving = false;
    if (!isAnswered || stored.includes(false)) return read();
    shown = { ...saved, ...edits.settle(saved, shown) };
    expect(own(shown)).toEqual(done.own);
    expect(own(record)).toEqual(pressed);
    expect(theirs(record)).toEqual(done.theirs);
  }

  return { take, finish: () => press([true, true], true, []) };
}

test("a save stores what the form shows, whatever failed before it, and undoes nobody else's edit", async () => {
  await fc.assert(
    fc.property(fc.array(fc.oneof(...besideSaves, save, save), { maxLength: 12 }), (steps) => {
      const form = open();
      for (const step of steps) form.take(step);
      form.finish();
    }),
    { numRuns: 5000 },
  );
});

test("a held count that a till has lowered since a failed save can be put back, and is then the till's", () => {
  const held = { count: 5, note: "" };
  const edits = createEdits(held, { count: joinCount("Voucher") });
  const save = (typed: typeof held, stored: typeof held) =>
    edits.send({ before: edits.press(typed).before, typed }).changes(stored);
  const typed = { count: 6, note: "Gift" };
  expect(save(typed, held)).toEqual(typed);
  const stored = { count: 4, note: "Gift" };
  expect(() => save(typed, stored)).toThrow();
  expect(edits.follow(stored, typed, false)).toEqual({});
  expect(() => save(typed, stored)).toThrow();
  // The note was stored, and can be put back as well.
  expect(save(held, stored)).toEqual({ note: "" });
});

test("what is put in another one's place is stored, though a save was refused before, and one has only asked", () => {
  const stored = { services: ["facial", "eyes"].map((id) => ({ id })), length: 2 };
  const typed = { services: ["facial", "facial"].map((id) => ({ id })), length: 3 };
  const edits = createEdits(stored);
  const save = (by = stored) => edits.send({ before: edits.press(typed).before, typed }).findBefore(by);
  save();
  edits.unsend();
  // A colleague's length, which only looks like the person's.
  expect(save({ ...stored, length: 3 })).toEqual(stored);
  expect(save()).toEqual(stored);
});

test("what a dialog takes back leaves nothing to save, and what others have changed meanwhile stays", () => {
  const stored = { site: { colour: "red", title: "Hair", phone: "1" }, name: "old" };
  const edits = createEdits(stored);
  const opened = { ...stored, site: { ...stored.site, title: "Hair & nails" } };
  const takeBack = edits.remember(opened, ["site"]);
  const typed = { site: { ...opened.site, colour: "blue" }, name: "new" };
  const next = { ...stored, site: { colour: "green", title: "Hair", phone: "2" } };
  const shown = { ...typed, ...edits.follow(next, typed, false) };
  const left = { ...shown, ...takeBack(shown) };
  expect(left).toEqual({ site: { colour: "green", title: "Hair & nails", phone: "2" }, name: "new" });
  const changes = edits.send({ before: edits.press(left).before, typed: left }).changes({
    ...next,
    site: { colour: "black", title: "Hair", phone: "3" },
  });
  expect(changes).toEqual({ site: { colour: "black", title: "Hair & nails", phone: "3" }, name: "new" });
});
