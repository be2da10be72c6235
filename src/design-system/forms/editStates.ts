// What becomes of a form's edits when their record has changed meanwhile.
import { isRecord, isSame, listFields } from "../../core/services/recordChanges.ts";

export interface Rebased {
  before: unknown;
  shown: unknown;
}

/**
 * The edits between `before` and `shown` on top of `next`. A list stays as a whole, or rows would move under the hand.
 * `start` is `before`, but for what failed saves have stored.
 */
export function rebase(
  states: Rebased & { start: unknown; next: unknown },
  rule: unknown,
  keepsAll: boolean,
): Rebased {
  const { start, next, shown } = states;
  // Who has put back what was stored has edited it, too.
  const before = isSame(states.before, shown) ? start : states.before;
  if (isSame(before, shown) || (!keepsAll && isSame(next, shown))) return { before: next, shown: next };
  const parts = split({ next, shown, before, start }, rule)?.map(
    ([name, part, partRule]) => [name, rebase(part, partRule, keepsAll)] as const,
  );
  if (!parts) return { before, shown };
  const pick = (state: keyof Rebased) => Object.fromEntries(parts.map(([name, part]) => [name, part[state]]));
  return { before: pick("before"), shown: pick("shown") };
}

interface SentEdit {
  before: unknown;
  typed: unknown;
  stored: unknown;
  /** What would be stored if the edit were made now. */
  joined: unknown;
}

/** `start`, but for what an edit has stored although its save has failed. */
export function addStored(states: SentEdit & { start: unknown }, rule: unknown): unknown {
  const { start, before, typed, stored, joined } = states;
  if (isSame(before, typed)) return start;
  const parts = split(states, rule);
  if (!parts) return isSame(stored, joined) ? typed : start;
  return Object.fromEntries(parts.map(([name, part, partRule]) => [name, addStored(part, partRule)]));
}

/** Field by field, unless the states are no records, or count as one value. */
function split<States extends object>(states: States, rule: unknown) {
  const records = Object.values(states);
  if (typeof rule === "function" || !records.every(isRecord)) return undefined;
  return listFields(...records).map((name) => {
    const part = Object.entries(states).map(([state, record]) => [state, record[name]]);
    return [name, Object.fromEntries(part) as States, Object(rule).fields?.[name] as unknown] as const;
  });
}
