// The text files: one for each language and namespace, read flat ("booking.cancel") and written nested.
import { mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { whileLocked } from "../whileLocked.ts";

/**
 * These are the folder names as well. English has to stay first, as findTextFaults compares the
 * placeholders of the others with it.
 */
export const LANGUAGES = ["en", "zh-CN", "ms-MY"] as const;
export type Language = (typeof LANGUAGES)[number];

/**
 * Each is a file name and the prefix of a key before the colon. The dot in the last one belongs to
 * the name and makes no nesting.
 */
export const NAMESPACES = [
  "app",
  "help",
  "migration",
  "audit",
  "skeleton",
  "tutorial.set-up-business",
] as const;
export type Namespace = (typeof NAMESPACES)[number];

/**
 * The maps are meant to be changed in place: changeTexts writes back whatever its callback leaves
 * in them.
 */
export type Texts = Record<Language, Map<string, string>>;

interface Nested {
  [name: string]: string | Nested;
}

/**
 * Only words joined by dots are split into groups: "booking.cancel" is, while "Saved. Go on?" and
 * "Loading..." stay whole.
 */
const DOTTED_KEY = /^[\w-]+(\.[\w-]+)+$/;

/**
 * Takes no lock. As files are replaced whole, it meets either the old or the new content of each.
 */
export function readTexts(root: string, namespace: Namespace): Texts {
  return forEachLanguage((language) => flatten(readJson(fileOf(root, language, namespace))));
}

/** Changes the texts of a namespace; whoever else wants to write waits meanwhile. */
export function changeTexts<T>(root: string, namespace: Namespace, change: (texts: Texts) => T): T {
  return whileTextsAreLocked(root, () => {
    // Has to be read under the lock, or the write below would undo what another process added in
    // between. If the callback throws, nothing is written.
    const texts = readTexts(root, namespace);
    const result = change(texts);
    for (const language of LANGUAGES) {
      writeWhole(
        root,
        fileOf(root, language, namespace),
        `${JSON.stringify(nest(texts[language]), null, 2)}\n`,
      );
    }
    return result;
  });
}

/** Writes into a neighbouring folder first, so that no reader meets half a file. */
export function writeWhole(root: string, file: string, content: string): void {
  // The process id keeps drafts of different processes apart. The folder lies under the same root
  // because a rename replaces a file in one step only within one file system.
  const draft = join(root, ".local", `${process.pid}.draft`);
  mkdirSync(dirname(draft), { recursive: true });
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(draft, content);
  renameSync(draft, file);
}

export function whileTextsAreLocked<T>(root: string, action: () => T): T {
  // One lock serves all namespaces and the list of keys without text.
  return whileLocked(join(root, ".local/texts.lock"), action);
}

function fileOf(root: string, language: Language, namespace: Namespace): string {
  return join(root, "public/locales", language, `${namespace}.json`);
}

function readJson(file: string): Nested {
  try {
    return JSON.parse(readFileSync(file, "utf8")) as Nested;
  } catch (error) {
    // Only a file that is not there counts as empty. Broken JSON has to throw, or the next change
    // would replace the whole file with just its own entries.
    if (error instanceof Error && "code" in error && error.code === "ENOENT") return {};
    throw new Error(`${file} cannot be read: ${error}`, { cause: error });
  }
}

function flatten(nested: Nested, prefix = ""): Map<string, string> {
  // { booking: { cancel: "Cancel" } } becomes the single entry "booking.cancel".
  const entries = Object.entries(nested).flatMap(([name, value]): [string, string][] =>
    typeof value === "string" ? [[prefix + name, value]] : [...flatten(value, `${prefix + name}.`)],
  );
  return new Map(entries);
}

function nest(texts: Map<string, string>): Nested {
  const top: Nested = {};
  // Sorted, so that the file does not depend on the order in which texts were added.
  for (const key of [...texts.keys()].sort()) {
    const path = DOTTED_KEY.test(key) ? key.split(".") : [key];
    let group = top;
    for (const name of path.slice(0, -1)) {
      group[name] ??= {};
      const next = group[name];
      // Sorting puts "booking" before "booking.cancel". If both are texts, the shorter is already
      // a string when the longer needs a group there.
      if (typeof next === "string") throw new Error(`"${key}" cannot be a text: "${name}" is one already.`);
      group = next;
    }
    const last = path.at(-1) ?? key;
    if (last in group) throw new Error(`"${key}" cannot be a text: others stand below it.`);
    group[last] = texts.get(key) ?? "";
  }
  return top;
}

function forEachLanguage<T>(make: (language: Language) => T): Record<Language, T> {
  return { en: make("en"), "zh-CN": make("zh-CN"), "ms-MY": make("ms-MY") };
}
