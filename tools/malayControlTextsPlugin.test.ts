import { expect, test } from "vitest";
import { MALAY_CONTROL_TEXTS } from "./malayControlTextsPlugin.ts";

test.each(Object.entries(MALAY_CONTROL_TEXTS))(
  "%s has each of these texts in English, with the same values",
  async (folder, texts) => {
    const [library, name] = folder.split("/");
    const file = `../node_modules/${library}/dist/private/intl/${name}/en-US.mjs`;
    const { default: english } = await import(file);
    expect(listValues(texts)).toEqual(listValues(english));
  },
);

/** Reads each text out once, and answers the names of the values that it took. */
function listValues(texts: Record<string, unknown>) {
  const entries = Object.entries(texts).map(([key, text]) => {
    const taken = new Set<string | symbol>();
    // Any property answers "1" and leaves its name in the set, so `${startDate} hingga ${endDate}`
    // yields startDate and endDate.
    const values = new Proxy({}, { get: (_, name) => taken.add(name) && "1" });
    if (typeof text === "function") text(values, numbers);
    return [key, taken];
  });
  return Object.fromEntries(entries);
}

const numbers = {
  number: String,
  plural: (_count: unknown, { other }: { other: () => string }) => other(),
  // Takes the branch for true, so that the values inside it are read too.
  select: ({ true: text }: { true: string | (() => string) }) => (typeof text === "function" ? text() : text),
};
