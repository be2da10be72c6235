// Keeps the texts of the dashboard in its three languages.
import { readFileSync } from "node:fs";
import path from "node:path";
import { parseArgs } from "node:util";
import { type AddedTexts, addTexts } from "./texts/addTexts.ts";
import { checkTexts, readKeysWithoutText, WITHOUT_TEXT_FILE } from "./texts/checkTexts.ts";
import { readLines, splitName, toNewText } from "./texts/readLines.ts";
import {
  changeTexts,
  LANGUAGES,
  type Language,
  NAMESPACES,
  readTexts,
  whileTextsAreLocked,
  writeWhole,
} from "./texts/textFiles.ts";

/**
 * Printed with exit code 0 for --help and with 1 when no words are given. As a template literal it
 * needs its backticks and backslashes escaped.
 */
const HELP = `Texts stand in public/locales/{en,zh-CN,ms-MY}/<namespace>.json. Several people may add at once.

Add one:    node tools/texts.ts SaveChanges "Save changes" "保存更改" "Simpan perubahan"
            A key of another namespace is written help:colour (${NAMESPACES.join(", ")}).
Add many:   node tools/texts.ts --add FILE     or from standard input:
            node tools/texts.ts --add <<'END'
            SaveChanges | Save changes | 保存更改 | Simpan perubahan
            FieldDeleted | {{field}} deleted | 已删除{{field}} | {{field}} dipadam
            END
            "\\n" is a line break. A key that is there keeps its texts, and they are shown.
Change:     the same with --replace
Find:       node tools/texts.ts --find save    looks in keys and texts
Remove:     node tools/texts.ts --remove Key …
Check:      node tools/texts.ts --check
            The check finds the keys by the types of the code: t("Key"), t(isNew ? "A" : "B"), t(LABELS[status])
            with LABELS "as const", t(\`\${kind}_Title\`) with a union type, and literals given to a property that
            reaches t() or is named i18n…. What no type tells (a plain string of a function's parameter) it skips.
No text:    node tools/texts.ts --without-text Key …
            for a key that shows as it is written, by design
`;

/**
 * The folder above tools/, so the command finds the same files from whichever folder it is
 * started.
 */
const root = path.dirname(import.meta.dirname);

try {
  // The function below is hoisted, but HELP and root are constants and have to be set before this
  // call. An exit code that is only set, not forced with an exit, lets pending output drain first.
  process.exitCode = run();
} catch (error) {
  // Faults in the given texts and unknown options both arrive here as errors, and the message
  // alone is shown, without a stack.
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}

function run(): number {
  // The first mode that matches below wins: with --find and --remove together, nothing is removed.
  const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: {
      add: { type: "boolean" },
      replace: { type: "boolean", default: false },
      find: { type: "string" },
      remove: { type: "boolean" },
      check: { type: "boolean" },
      "without-text": { type: "boolean" },
      help: { type: "boolean", short: "h" },
    },
  });
  // Compared with undefined because this option carries a string, and an empty one still counts as
  // given.
  if (values.find !== undefined) return find(values.find);
  if (values.remove) return remove(positionals);
  if (values.check) return reportFaults(checkTexts(root));
  if (values["without-text"]) return listWithoutText(positionals);
  // Without a file name it reads descriptor 0, which is standard input.
  if (values.add)
    return report(addTexts(root, readLines(readFileSync(positionals[0] ?? 0, "utf8")), values.replace));
  // Without a mode, the words are the fields of one text, and toNewText throws unless there are
  // exactly four.
  if (positionals.length > 0) return report(addTexts(root, [toNewText(positionals)], values.replace));
  console.log(HELP);
  return values.help ? 0 : 1;
}

/** A different English text means that somebody uses the key for something else: that is a failure. */
function report({ added, replaced, kept }: AddedTexts): number {
  // Shows both wordings, so that whoever was refused can choose another key or repeat the command
  // with --replace.
  for (const { key, texts, refused } of kept) {
    console.log(`Kept ${key}: ${join(texts)}\n  not taken: ${join(refused)}`);
  }
  console.log(`${added.length} added, ${replaced.length} replaced, ${kept.length} kept as they were`);
  // If only the Malay wording differs, the entry is listed as kept, yet the exit code stays 0.
  return kept.some(({ texts, refused }) => texts.en !== refused.en) ? 1 : 0;
}

function find(word: string): number {
  const wanted = word.toLowerCase();
  for (const namespace of NAMESPACES) {
    const texts = readTexts(root, namespace);
    for (const key of texts.en.keys()) {
      // A key of "app" is shown without its namespace, which is the form that --remove takes back.
      // A language that lacks the key leaves an empty column, since join writes nothing for
      // undefined.
      const line = `${namespace === "app" ? "" : `${namespace}:`}${key} | ${LANGUAGES.map((language) => texts[language].get(key)).join(" | ")}`;
      if (line.toLowerCase().includes(wanted)) console.log(line);
    }
  }
  return 0;
}

function remove(names: string[]): number {
  for (const name of names) {
    const { namespace, key } = splitName(name);
    // The map has to run through all three languages before includes looks at the answers. With
    // some() the deleting would stop at the first language that had the key, and the others would
    // keep it.
    const found = changeTexts(root, namespace, (texts) =>
      LANGUAGES.map((language) => texts[language].delete(key)).includes(true),
    );
    console.log(found ? `${name} removed` : `${name} is not there`);
  }
  // A name that is not there is reported but is no failure.
  return 0;
}

function listWithoutText(keys: string[]): number {
  whileTextsAreLocked(root, () => {
    // The list is read inside the lock. Read before it, a key that somebody else adds meanwhile
    // would be overwritten. The set drops keys that are listed already.
    const listed = new Set([...readKeysWithoutText(root), ...keys]);
    writeWhole(root, path.join(root, WITHOUT_TEXT_FILE), `${[...listed].sort().join("\n")}\n`);
  });
  return 0;
}

function reportFaults(faults: string[]): number {
  for (const fault of faults) console.log(fault);
  return faults.length > 0 ? 1 : 0;
}

function join(texts: Record<Language, string>): string {
  // The columns follow the order of LANGUAGES, the same in which texts are typed in.
  return LANGUAGES.map((language) => texts[language]).join(" | ");
}
