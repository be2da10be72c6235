/*
 * Checks how an edit is joined with what others have stored meanwhile. A table of cases fixes the
 * outcome for single fields, lists and entries. A property test then lets two people do random
 * work on different entries and expects the result of doing both in turn. The last test runs a
 * whole save, with its fresh read and a lost answer.
 */
import * as fc from "fast-check";
import { expect, test, vi } from "vitest";
import {
  type Changes,
  type JoinRules,
  joinAsOneValue,
  joinBranches,
  joinEdit,
  saveChanges,
} from "./recordChanges.ts";

/**
 * `type` and `value` are plain fields without a rule, so within an entry they are taken together
 * from one side.
 */
interface Rule {
  id: string;
  type?: string;
  value?: number;
  isOn?: boolean;
  itemType?: string;
  itemIds?: string[];
}
interface Item {
  name?: string;
  address?: { street?: string; city?: string };
  tags?: string[];
  branches?: string[];
  /**
   * Null means switched off, which the join tells apart from an empty list.
   */
  members?: string[] | null;
  rules?: Rule[];
  /**
   * Has no rule below, so this list of records is joined as one value.
   */
  pictures?: { url: string }[];
  strategy?: string;
  prices?: string[];
}

/**
 * Covers the forms a rule can take: a function for the whole field, a sibling field that says what
 * a list is about, and an id with rules for the fields of each entry. `itemIds` are joined only
 * while `itemType` is the same in all three states.
 */
const RULES: JoinRules<Item> = {
  branches: joinBranches,
  prices: { kind: "strategy" },
  rules: { idOf: ({ id }) => id, fields: { itemIds: { kind: "itemType" }, isOn: joinAsOneValue } },
};

/**
 * `joinEdit` answers only the fields that differ from the stored ones, so they are laid over
 * `stored`, as `saveChanges` does before it writes.
 */
const join = (before: Item, stored: Item, typed: Item) => ({
  ...stored,
  ...joinEdit(before, typed, RULES)(stored),
});

const rule = (id: string, more: Partial<Rule> = {}): Rule => ({ id, type: "%", value: 20, ...more });
const [a, b, c] = [rule("a"), rule("b"), rule("c")];

// Each row holds a title, then `before`, `stored`, `typed` and the expected result. In the second
// row "Nuts" is gone from both lists and stays out; "Latex" is new in `stored` and "Dust" new in
// `typed`, so both are kept, the colleague's first.
test.each<[string, Item, Item, Item, Item]>([
  [
    "fields and parts of a record count one by one",
    { name: "Cut", address: { street: "1", city: "Ipoh" } },
    { name: "Cut", address: { street: "2", city: "Ipoh" } },
    { name: "Trim", address: { street: "1", city: "Penang" } },
    { name: "Trim", address: { street: "2", city: "Penang" } },
  ],
  [
    "two choices in the place of one are both there",
    { tags: ["Nuts"] },
    { tags: ["Latex"] },
    { tags: ["Dust"] },
    { tags: ["Latex", "Dust"] },
  ],
  [
    "two entries are edited by one each, and a third is new",
    { rules: [a, b] },
    { rules: [rule("a", { value: 15 }), b] },
    { rules: [a, rule("b", { value: 5 }), c] },
    { rules: [rule("a", { value: 15 }), rule("b", { value: 5 }), c] },
  ],
  [
    "of one entry the later save counts, never a mixture",
    { rules: [a] },
    { rules: [rule("a", { type: "RM", value: 10 })] },
    { rules: [rule("a", { value: 30 })] },
    { rules: [rule("a", { value: 30 })] },
  ],
  [
    "a field with a rule of its own counts apart from its entry",
    { rules: [a] },
    { rules: [rule("a", { value: 15 })] },
    { rules: [rule("a", { isOn: true })] },
    { rules: [rule("a", { value: 15, isOn: true })] },
  ],
  [
    "an edit brings back what was taken out, a move does not",
    { rules: [a, b, c] },
    { rules: [] },
    { rules: [b, rule("a", { value: 5 })] },
    { rules: [rule("a", { value: 5 })] },
  ],
  [
    "a deletion removes what was edited, and an emptied list keeps what is new",
    { rules: [a, b] },
    { rules: [rule("a", { value: 5 }), b, c] },
    { rules: [] },
    { rules: [c] },
  ],
  [
    "new entries stand before the same one, the colleague's first, in the person's order",
    { rules: [a, b] },
    { rules: [a, rule("theirs"), b] },
    { rules: [b, rule("own"), a] },
    { rules: [rule("theirs"), b, rule("own"), a] },
  ],
  [
    "lists of ids are joined while they are of one kind",
    { rules: [rule("a", { itemType: "Service", itemIds: ["1"] }), rule("b", { itemIds: ["1"] })] },
    { rules: [rule("a", { itemType: "Product", itemIds: ["9"] }), rule("b", { itemIds: ["1", "2"] })] },
    { rules: [rule("a", { itemType: "Service", itemIds: ["1", "3"] }), rule("b", { itemIds: ["3"] })] },
    { rules: [rule("a", { itemType: "Service", itemIds: ["1", "3"] }), rule("b", { itemIds: ["2", "3"] })] },
  ],
  [
    "a list that a colleague has switched off stays so",
    { strategy: "varied", prices: ["1", "2"] },
    { strategy: "fixed", prices: [] },
    { strategy: "varied", prices: ["1", "3"] },
    { strategy: "fixed", prices: [] },
  ],
  [
    "whoever switches a list off does so with what a colleague has added",
    { strategy: "varied", prices: [] },
    { strategy: "varied", prices: ["1"] },
    { strategy: "fixed", prices: [] },
    { strategy: "fixed", prices: [] },
  ],
  [
    "without ids, or with one twice, a list is one value",
    { pictures: [{ url: "1" }], rules: [a, a] },
    { pictures: [{ url: "1" }, { url: "2" }], rules: [a, a, b] },
    { pictures: [{ url: "3" }], rules: [a] },
    { pictures: [{ url: "3" }], rules: [a] },
  ],
  [
    "no branch at all, which means all, comes of a choice alone",
    { branches: ["Ipoh", "Penang"] },
    { branches: ["Ipoh"] },
    { branches: ["Penang"] },
    { branches: ["Penang"] },
  ],
  [
    "all and one more are all",
    { branches: ["Ipoh"], tags: ["Ipoh"] },
    { branches: [], tags: ["ALL"] },
    { branches: ["Ipoh", "Penang"], tags: ["Ipoh", "Penang"] },
    { branches: ["ALL"], tags: ["ALL"] },
  ],
  [
    "what is switched off is off, and an empty list is not",
    { members: ["Mei"], tags: ["Nuts"] },
    { members: ["Mei", "Hafiz"], tags: ["Nuts", "Latex"] },
    { members: null, tags: [] },
    { members: null, tags: ["Latex"] },
  ],
  [
    "a list that somebody has changed while others switched it off is on again, as it was typed",
    { members: ["mei", "hafiz"] },
    { members: null },
    { members: ["mei"] },
    { members: ["mei"] },
  ],
  ["an empty list is asked for", { members: null }, { members: null }, { members: [] }, { members: [] }],
])("%s", (_, before, stored, typed, joined) => {
  expect(join(before, stored, typed)).toEqual(joined);
});

/**
 * `at` is the id of an entry in the starting list, not its position by the time of the step.
 */
interface Step {
  at: number;
  doing: "edit" | "remove" | "add";
  value: number;
}

/**
 * Places 0 to 7 match the eight entries of the test below. Values start at 100, so an edit differs
 * from the starting values 0 to 7.
 */
const steps = fc.array(
  fc.record<Step>({
    at: fc.nat(7),
    doing: fc.constantFrom("edit", "remove", "add"),
    value: fc.integer({ min: 100, max: 999 }),
  }),
  { maxLength: 5 },
);

/** Edits the entries whose places are the person's: a new one goes before it. */
const work = (list: readonly Rule[], doneBy: "colleague" | "person", done: readonly Step[]) =>
  done.reduce<Rule[]>(
    (rules, { at, doing, value }, step) =>
      rules.flatMap((entry) => {
        // Odd ids are the person's and even ones the colleague's, so the two never touch the same
        // entry. A step for an entry of the other, or for one already removed, does nothing: `at`
        // 3 changes the list for the person only.
        if (entry.id !== `${at}` || at % 2 !== (doneBy === "person" ? 1 : 0)) return [entry];
        // The id is made of the name and the step's index, so it is unique and no later step can
        // match it.
        if (doing === "add") return [rule(`${doneBy} ${step}`, { value }), entry];
        return doing === "edit" ? [{ ...entry, value }] : [];
      }),
    [...list],
  );

// The join has to equal the person's steps done on top of the colleague's result, as if they had
// worked one after the other.
test("changes to different things never undo each other", async () => {
  const before = Array.from({ length: 8 }, (_, at) => rule(`${at}`, { value: at }));
  const sortById = (rules: readonly Rule[] = []) =>
    rules.toSorted((one, other) => one.id.localeCompare(other.id));
  await fc.assert(
    fc.property(steps, steps, (theirs, own) => {
      const stored = work(before, "colleague", theirs);
      const joined =
        join({ rules: before }, { rules: stored }, { rules: work(before, "person", own) }).rules ?? [];
      // Compared without order, since new entries may rightly stand differently. If the person
      // adds before 1 and then removes 1, while the colleague adds before 2, the join puts the
      // colleague's entry first, but working in turn puts the person's first.
      expect(sortById(joined)).toEqual(sortById(work(stored, "person", own)));
      // Nobody has moved anything.
      const known = joined.filter(({ id }) => before.some((entry) => entry.id === id));
      // The ids are single digits, so sorting them as text gives the starting order, which the
      // join has to keep.
      expect(known).toEqual(sortById(known));
    }),
    { numRuns: 1000 },
  );
});

test("a save is joined with what is stored then, and a lost answer is compared with what was sent", async () => {
  let stored: Item = { name: "Cut", tags: ["old"] };
  // `read` looks at `stored` when it is called, so it sees what was changed after the edit began.
  const save = (changes: Changes<Item>, write: (record: Item) => Promise<Item>) =>
    saveChanges<Item>({ read: async () => stored, write, changes });
  const edit = joinEdit<Item>(stored, { name: "Cut", tags: ["old", "own"] });
  // A colleague saves after the edit was made but before it is sent: the name was not edited and
  // has to stay "Trim".
  stored = { name: "Trim", tags: ["old", "theirs"] };
  // Stores the record and then fails as a broken connection does, so the work is done but its
  // answer lost.
  const write = vi.fn(async (record: Item): Promise<Item> => {
    stored = record;
    throw new TypeError("Failed to fetch");
  });
  const joined = { name: "Trim", tags: ["old", "theirs", "own"] };
  // The save still succeeds, because reading again finds the sent changes in the stored record.
  expect(await save(edit, write)).toEqual(joined);
  // The same edit over a record that already holds it adds "own" no second time.
  expect(await save(edit, async (record) => record)).toEqual(joined);
});
