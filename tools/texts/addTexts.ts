// Adds texts in all three languages at once and keeps what is there unless told otherwise.
import {
  changeTexts,
  LANGUAGES,
  type Language,
  NAMESPACES,
  type Namespace,
  type Texts,
} from "./textFiles.ts";

/**
 * The key comes without its namespace: "help:colour" arrives as namespace "help" and key "colour".
 */
export interface NewText {
  namespace: Namespace;
  key: string;
  texts: Record<Language, string>;
}

/**
 * An entry whose words already stand exactly so appears in none of the three lists.
 */
export interface AddedTexts {
  added: NewText[];
  replaced: NewText[];
  /** Stood there with other words; `texts` holds the words that stand. */
  kept: (NewText & { refused: Record<Language, string> })[];
}

/**
 * Matches {{name}} and bare tags such as <b>, </b> and <br />. A tag with attributes does not
 * match and so is not compared.
 */
const PLACEHOLDER = /\{\{[^}]*\}\}|<\/?\w+ *\/?>/g;

export function addTexts(root: string, entries: NewText[], replace: boolean): AddedTexts {
  // All entries are checked before the first file is touched, so one faulty line keeps its good
  // neighbours out as well.
  const faults = entries.flatMap((entry) => findTextFaults(entry.key, entry.texts));
  if (faults.length > 0) throw new Error([...faults, "Nothing was added."].join("\n"));

  const result: AddedTexts = { added: [], replaced: [], kept: [] };
  for (const namespace of NAMESPACES) {
    // Grouped so that the files of a namespace are locked, read and written once, however many
    // entries they get.
    const own = entries.filter((entry) => entry.namespace === namespace);
    if (own.length === 0) continue;
    changeTexts(root, namespace, (texts) => {
      for (const entry of own) addOne(texts, entry, replace, result);
    });
  }
  return result;
}

/** What is wrong with a text as it stands in the three languages, one sentence each. */
export function findTextFaults(key: string, texts: Partial<Record<Language, string>>): string[] {
  // A blank text counts as missing, and placeholders are compared only once all three texts are
  // there.
  const missing = LANGUAGES.filter((language) => !texts[language]?.trim());
  if (missing.length > 0) return [`"${key}" has no text in ${missing.join(" and ")}.`];
  const [english, ...others] = LANGUAGES.map((language) => placeholdersOf(key, texts[language] ?? ""));
  return others.some((found) => found !== english)
    ? [`"${key}" has different placeholders: ${LANGUAGES.map((language) => texts[language]).join(" | ")}`]
    : [];
}

function addOne(texts: Texts, entry: NewText, replace: boolean, result: AddedTexts): void {
  const { key } = entry;
  const standing = {
    en: texts.en.get(key) ?? "",
    "zh-CN": texts["zh-CN"].get(key) ?? "",
    "ms-MY": texts["ms-MY"].get(key) ?? "",
  };
  // A key whose standing texts are incomplete or disagree in their placeholders counts as new. One
  // with English alone is thus completed without --replace.
  const isNew = findTextFaults(key, standing).length > 0;
  if (!isNew && LANGUAGES.every((language) => standing[language] === entry.texts[language])) return;
  if (!isNew && !replace) {
    // The order of the spread matters: texts now holds the standing words, and refused the ones
    // that came with the entry.
    result.kept.push({ ...entry, texts: standing, refused: entry.texts });
    return;
  }
  for (const language of LANGUAGES) texts[language].set(key, entry.texts[language]);
  (isNew ? result.added : result.replaced).push(entry);
}

/** A singular ("Items_one") may spell its number out. */
function placeholdersOf(key: string, text: string): string {
  // Spaces, order and repetition do not count: "{{ name }} <b>" and "<b> {{name}} {{name}}" give
  // the same string.
  const found = new Set(text.match(PLACEHOLDER)?.map((placeholder) => placeholder.replaceAll(" ", "")));
  // So "One item" may stand beside a translation that shows {{count}}.
  if (key.endsWith("_one")) found.delete("{{count}}");
  return [...found].sort().join();
}
