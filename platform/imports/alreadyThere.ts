// A file is imported again once its wrong rows have been put right. What went in before makes no doubles then.
import { Refusal } from "../Refusal.ts";

/** Tells such a row from one that is wrong. */
export const ALREADY_THERE = "ALREADY_THERE";

export const alreadyThere = (what: string) => new Refusal(409, `${what} is there already`, ALREADY_THERE);

/** `known` holds the marks of what is stored, read once for many rows, and gets those of the rows. */
export function requireNew(known: Set<string>, mark: string, what: string): void {
  if (known.has(mark)) throw alreadyThere(what);
  known.add(mark);
}

/** Capitals and outer blanks make no difference. */
export const joinMarks = (...marks: unknown[]): string =>
  JSON.stringify(
    marks.map((mark) =>
      String(mark ?? "")
        .trim()
        .toLowerCase(),
    ),
  );
