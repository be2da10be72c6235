/** Chance that falls the same way for the same seed. */
export interface Random {
  /** From 0 up to, but without, 1. */
  next(): number;
  /** A whole number; both ends may come up. */
  integer(from: number, to: number): number;
  pick<Entry>(entries: readonly Entry[]): Entry;
  /** True in this share of cases, from 0 to 1. */
  chance(share: number): boolean;
}

export function createRandom(seed: string): Random {
  let state = hash(seed);
  function next(): number {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }
  return {
    next,
    integer: (from, to) => from + Math.floor(next() * (to - from + 1)),
    pick(entries) {
      if (entries.length === 0) throw new Error("Nothing to pick from");
      return entries[Math.floor(next() * entries.length)] as (typeof entries)[number];
    },
    chance: (share) => next() < share,
  };
}

function hash(text: string): number {
  let value = 0x811c9dc5;
  for (const character of text) value = Math.imul(value ^ (character.codePointAt(0) ?? 0), 0x01000193);
  return value;
}
