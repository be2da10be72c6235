import type { Key } from "react-aria-components/ListBox";

type TagChoice = {
  previous: readonly Key[];
  selectionMode: "single" | "multiple";
  /** Stands for all options, so it is never chosen with another. */
  allValue?: Key | undefined;
};

/** What stays chosen of `next`, the previous keys with one more or one less. */
export function chooseTags(next: readonly Key[], choice: TagChoice): readonly Key[] {
  const { previous, selectionMode, allValue } = choice;
  if (selectionMode === "single") {
    const added = next.find((key) => !previous.includes(key));
    return added === undefined ? previous : [added];
  }
  if (allValue === undefined || !next.includes(allValue)) return next;
  return previous.includes(allValue) && next.length > 1 ? next.filter((key) => key !== allValue) : [allValue];
}
