// What a person has edited in a form, while others edit the same record and a save may fail after it has stored something.
import {
  findRule,
  isRecord,
  isSame,
  type JoinRule,
  type JoinRules,
  joinEdit,
  joinValues,
  listFields,
} from "../../core/services/recordChanges.ts";

interface Edit<Values> {
  /** What each field held when the person began on it. */
  before: Values;
  typed: Values;
}

export function createEdits<Values extends object>(record: Values, joins: JoinRules<Values> = {}) {
  const rule = { fields: joins } as JoinRule;
  /** As it was read last. */
  let latest = record;
  /** What each field held when the person began on it, and the latest value until then. */
  let before = record;
  /** What the form would show if nothing had been typed since "Save" was pressed. */
  let pressed = record;
  /** What the saves since the last good one have sent. */
  let sent: readonly Edit<Values>[] = [];

  /** What the person takes for stored: `start`, and what failed saves have stored all the same. */
  const findKnown = (start: Values, earlier: typeof sent, stored: Values) =>
    earlier.reduce<unknown>((known, edit) => addStored({ ...edit, stored, known }, rule), start) as Values;

  /** Answers what the form is to show. */
  function layOver(next: Values, shown: Values, isSaving: boolean): Values {
    const known = findKnown(before, sent, next);
    // While it is being saved, the record may show an edit and then lose it again, when it is refused.
    const rebased = rebase({ before, known, next, shown }, rule, isSaving);
    latest = next;
    before = rebased.before as Values;
    const toShow = rebased.shown as Values;
    pressed = { ...pressed, ...joinEdit(shown, toShow)(pressed) };
    return toShow;
  }

  return {
    get latest() {
      return latest;
    },

    /** "Save" has been pressed. Answers what has been edited, and whether an earlier save may have stored something. */
    press(typed: Values) {
      pressed = typed;
      return { before, touched: compare(before, typed), isRetry: sent.length > 0 };
    },

    /** The record has been read again. Answers what the form has to change, which is nothing that was edited. */
    follow: (next: Values, shown: Values, isSaving: boolean) =>
      compare(shown, layOver(next, shown, isSaving)),

    /** Both take the record as it is stored by the time of the save. */
    send(edit: Edit<Values>) {
      const earlier = sent;
      sent = [...earlier, edit];
      const findBefore = (stored: Values) => findKnown(edit.before, earlier, stored);
      return {
        findBefore,
        /** What the save has to write over the record. */
        changes(stored: Values): Partial<Values> {
          try {
            return joinEdit(findBefore(stored), edit.typed, joins)(stored);
          } catch (conflict) {
            // It keeps the edit from being sent.
            sent = earlier;
            throw conflict;
          }
        },
      };
    },

    /** The last one has stored nothing for certain: it only asked something, or was refused by a rule. */
    unsend() {
      sent = sent.slice(0, -1);
    },

    /** The form shows `saved` from now on. Answers what has been edited in it since the press. */
    settle(saved: Values, shown: Values): Partial<Values> {
      before = pressed;
      sent = [];
      return compare(saved, layOver(saved, shown, false));
    },

    /** Forgets all edits. */
    beginAnew() {
      before = latest;
      sent = [];
    },

    /** For a dialog over some fields. The answer takes back what has been edited in them since this call. */
    remember(shown: Values, fields: readonly (keyof Values)[]) {
      const start = before;
      const only = (values: unknown) =>
        Object.fromEntries(fields.map((name) => [name, (values as Values)[name]])) as Partial<Values>;
      return (now: Values): Partial<Values> => {
        const earlier = rebase({ before: start, known: start, next: latest, shown }, rule, false);
        before = { ...before, ...only(earlier.before) };
        return compare(only(now), only(earlier.shown));
      };
    },
  };
}

/** The fields that differ, also those that were taken away. */
const compare = <Values extends object>(before: Values, after: Values) => joinEdit(before, after)(before);

interface Rebased {
  before: unknown;
  shown: unknown;
}

/** The edits between `before` and `shown` on top of `next`. A list stays as a whole, or rows would move under the hand. */
function rebase(
  states: Rebased & { known: unknown; next: unknown },
  rule: JoinRule,
  keepsAll: boolean,
): Rebased {
  const { known, next, shown } = states;
  // Who has put back what was stored has edited it, too.
  const before = isSame(states.before, shown) ? known : states.before;
  if (isSame(before, shown) || (!keepsAll && isSame(next, shown))) return { before: next, shown: next };
  const parts = split(states, rule)?.map(
    ([name, part, partRule]) => [name, rebase(part, partRule, keepsAll)] as const,
  );
  if (!parts) return { before, shown };
  const pick = (state: keyof Rebased) => Object.fromEntries(parts.map(([name, part]) => [name, part[state]]));
  return { before: pick("before"), shown: pick("shown") };
}

/** `known`, and what an edit has stored although its save has failed: whatever it would not change any more. */
function addStored(
  states: { known: unknown; before: unknown; typed: unknown; stored: unknown },
  rule: JoinRule,
): unknown {
  const { known, before, typed, stored } = states;
  if (isSame(before, typed)) return known;
  const parts = split(states, rule);
  if (parts)
    return Object.fromEntries(parts.map(([name, part, partRule]) => [name, addStored(part, partRule)]));
  const join = (value: unknown) => joinValues(before, value, typed, rule);
  try {
    const joined = join(stored);
    // A colleague may have moved the entries since.
    const isStored =
      isSame(joined, stored) || (hasSameEntries(joined, stored) && !hasSameEntries(before, typed));
    return isStored ? join(known) : known;
  } catch {
    // It cannot be joined any more, so somebody has changed it since.
    return known;
  }
}

/** Of two lists, whatever their order. An entry may be there twice. */
function hasSameEntries(one: unknown, other: unknown): boolean {
  if (!Array.isArray(one) || !Array.isArray(other) || one.length !== other.length) return false;
  const count = (list: unknown[], entry: unknown) =>
    list.filter((candidate) => isSame(entry, candidate)).length;
  return one.every((entry) => count(one, entry) === count(other, entry));
}

/** Field by field, unless the states are no records, or count as one value. */
function split<States extends object>(states: States, rule: JoinRule) {
  const records = Object.values(states);
  if (typeof rule === "function" || !records.every(isRecord)) return undefined;
  return listFields(...records).map((name) => {
    const part = Object.entries(states).map(([state, record]) => [state, record[name]]);
    return [name, Object.fromEntries(part) as States, findRule(rule.fields, name)] as const;
  });
}
