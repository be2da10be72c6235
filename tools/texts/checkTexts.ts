// Every text stands in all three languages, and every key that the dashboard uses has a text.
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { readSource } from "../source/openSource.ts";
import { findTextFaults } from "./addTexts.ts";
import { findTextKeys, type UsedKey } from "./findTextKeys.ts";
import { LANGUAGES, NAMESPACES, readTexts } from "./textFiles.ts";

/** Keys that show as they are written, because no language has a text for them. */
export const WITHOUT_TEXT_FILE = "tools/texts/keysWithoutText.txt";

export function checkTexts(root: string): string[] {
  const standing = new Set<string>();
  const faults: string[] = [];
  for (const namespace of NAMESPACES) {
    const texts = readTexts(root, namespace);
    // Keys of all languages together, so that one which stands only in Malay is found as well.
    const keys = new Set(LANGUAGES.flatMap((language) => [...texts[language].keys()]));
    // A namespace whose files do not exist reads as empty and ends up here.
    if (keys.size === 0) faults.push(`The namespace ${namespace} has no texts.`);
    for (const key of keys) {
      // Noted even if a language is missing. Such a key gets its fault from findTextFaults and is
      // not also reported as having no text.
      standing.add(`${namespace}:${key}`);
      const inEach = Object.fromEntries(LANGUAGES.map((language) => [language, texts[language].get(key)]));
      faults.push(...findTextFaults(`${namespace}:${key}`, inEach));
    }
  }

  const withoutText = new Set(readKeysWithoutText(root));
  const used = readSource(root, findTextKeys);
  // A use is known if it is listed as shown as written, if it is the bare name of a namespace, or
  // if one of its namespaces has it. Plural forms stand under suffixes: t("Items") is satisfied by
  // "Items_other".
  const isKnown = ({ key, namespaces }: UsedKey) =>
    withoutText.has(key) ||
    NAMESPACES.some((namespace) => namespace === key) ||
    namespaces.some(
      (namespace) => standing.has(`${namespace}:${key}`) || standing.has(`${namespace}:${key}_other`),
    );
  const unknown = used.keys.filter((use) => !isKnown(use));
  return [
    ...faults,
    ...used.faults,
    ...unknown.map(({ key, place }) => `${place} uses "${key}", which has no text`),
  ];
}

export function readKeysWithoutText(root: string): string[] {
  // The filter drops the empty entry after the last line break. The file has to exist, as reading
  // throws otherwise.
  return readFileSync(join(root, WITHOUT_TEXT_FILE), "utf8").split("\n").filter(Boolean);
}
