/*
 * Exercises adding, replacing, refusing and checking of texts on real files in a fixture folder.
 * Each test gets a root of its own from makeTexts, which already holds one known text per
 * namespace, then acts through addTexts or checkTexts and reads the result back with readTexts or
 * from the list of faults. The first test starts separate Node.js processes, since the lock has to
 * hold between processes. The last one writes a small component and expects its unknown keys by
 * name.
 */
import { execFile } from "node:child_process";
import { promisify } from "node:util";
import { expect, test } from "vitest";
import { makeFixture } from "../source/makeFixture.ts";
import { addTexts, type NewText } from "./addTexts.ts";
import { checkTexts, WITHOUT_TEXT_FILE } from "./checkTexts.ts";
import { readLines } from "./readLines.ts";
import { NAMESPACES, readTexts } from "./textFiles.ts";

/**
 * One text for each namespace, because checkTexts reports a namespace that has none.
 */
const ONE_EACH = NAMESPACES.map((namespace) => `${namespace}:Known | Known | 已知 | Diketahui`).join("\n");

function makeTexts(files: Record<string, string>): string {
  // Files of a test come last, so they may replace the list of keys without text.
  const root = makeFixture({ [WITHOUT_TEXT_FILE]: "ShownAsWritten\n", ...files });
  // Runs after the fixture is written, so a locale file given by a test gets its "Known" added
  // beside its own keys.
  addTexts(root, readLines(ONE_EACH), false);
  return root;
}

test("several people add texts at the same time and none is lost", async () => {
  const root = makeTexts({});
  // The child gets its code as a string and has no file to import from, hence the absolute URL.
  const module = new URL("./addTexts.ts", import.meta.url).href;
  // Twenty separate calls instead of one with twenty entries, so that the processes take the lock
  // in turns and would overwrite each other without it.
  const add = (person: number) => `
    import { addTexts } from ${JSON.stringify(module)};
    for (let n = 0; n < 20; n++) {
      const text = "${person}." + n;
      const texts = { en: text, "zh-CN": text, "ms-MY": text };
      addTexts(${JSON.stringify(root)}, [{ namespace: "app", key: "Key${person}x" + n, texts }], false);
    }`;
  // The promise rejects if a child exits with an error, so a failed addTexts fails the test too.
  const run = promisify(execFile);
  await Promise.all(
    [1, 2, 3, 4].map((person) => run(process.execPath, ["--input-type=module", "-e", add(person)])),
  );
  // The one "Known" from makeTexts and 20 keys from each of four processes make 81. The Malay file
  // is the last of the three to be written.
  expect(readTexts(root, "app")["ms-MY"].size).toBe(1 + 4 * 20);
});

test("a text that stands is kept unless it is to be replaced, and nested keys come back as they were", () => {
  const root = makeTexts({});
  const [text] = readLines(
    "audit:booking.cancel | Cancelled {{name}} | 取消了{{name}} | Membatalkan {{name}}",
  );
  // Only the English wording changes and its placeholder stays, so the entry is valid and can be
  // refused only for standing already.
  const changed = { ...text, texts: { ...text?.texts, en: "Called off {{name}}" } } as NewText;
  addTexts(root, [text as NewText], false);
  expect(addTexts(root, [changed], false).kept).toHaveLength(1);
  // The dotted key was written as nested groups and is flattened again by readTexts.
  expect(readTexts(root, "audit").en.get("booking.cancel")).toBe("Cancelled {{name}}");
  addTexts(root, [changed], true);
  expect(readTexts(root, "audit").en.get("booking.cancel")).toBe("Called off {{name}}");
});

test("a text with a placeholder or a language missing is refused, and its neighbours with it", () => {
  const root = makeTexts({});
  // Returns a function, because toThrow has to make the call itself. The good line comes first,
  // which shows that it is held back by a later one.
  const add = (lines: string) => () => addTexts(root, readLines(`Fine | Fine | 好 | Baik\n${lines}`), false);
  expect(add("Sold | {{count}} sold | 已售 | {{count}} dijual")).toThrow("placeholders");
  // The blank between two bars still counts as a field, so the line has its four and fails later,
  // for its missing Chinese text.
  expect(add("Sold | Sold | | Dijual")).toThrow("zh-CN");
  // With three fields the line already fails in toNewText, whose message names the Malay text.
  expect(add("Sold | Sold | 已售")).toThrow("Malay");
  expect(readTexts(root, "app").en.has("Fine")).toBe(false);
});

test("every way in which a key reaches the screen is followed, and a key without a text is named", () => {
  const root = makeTexts({
    "public/locales/en/help.json": `{ "OnlyEnglish": "Only English" }`,
    "src/Screen.tsx": `
      import { useTranslation, Trans } from "react-i18next";
      const LABELS = { open: "Missing_table", closed: "Known" } as const;
      interface Row { title: string; name: string }
      const ROWS: Row[] = [{ title: "Missing_data", name: "not a text" }];
      const MENU = [{ i18nLabel: "Missing_property" }, { i18nLabel: "ShownAsWritten" }];
      function Heading({ title = "Known", plain }: { title?: string | undefined; plain: string }) {
        const { t } = useTranslation();
        return <h1 title={plain}>{t(title)}{t("help:Missing_prefix")}</h1>;
      }
      export function Screen({ state, kind }: { state: keyof typeof LABELS; kind: "a" | "b" }) {
        const { t, i18n } = useTranslation();
        const { t: help } = useTranslation("help");
        return <>
          {t("Known")}{t("")}{t("Missing_call")}{i18n.t(state === "open" ? "Known" : "Missing_choice")}
          {t(LABELS[state])}{t(\`Missing_\${kind}\`)}{help("OnlyEnglish")}{help("Missing_help")}
          {t("Missing_option", { ns: "help" })}<Trans i18nKey="Missing_trans" />
          {ROWS.map((row) => t(row.title))}{MENU.map((item) => t(item.i18nLabel))}
          <Heading title="Missing_attribute" plain="not a text" />{t(\`Sum \${state.length}\`)}
        </>;
      }`,
  });
  const faults = checkTexts(root).join("\n");
  // Made unique and sorted, so the comparison depends neither on the order of discovery nor on a
  // key being met twice.
  const missing = [...new Set(faults.match(/Missing_\w+/g))].sort();
  // Each name stands for one way: "table" through LABELS[state], "a" and "b" through the union in
  // a template, "data" through a Row, "attribute" through the title of Heading.
  expect(missing).toEqual(
    [
      "a",
      "attribute",
      "b",
      "call",
      "choice",
      "data",
      "help",
      "option",
      "prefix",
      "property",
      "table",
      "trans",
    ].map((name) => `Missing_${name}`),
  );
  // The key is used as well, but it is reported for its missing languages and not as a key without
  // a text.
  expect(faults).toContain(`"help:OnlyEnglish" has no text in zh-CN and ms-MY`);
  expect(faults).toContain("src/Screen.tsx:19 puts a text key together");
  // "not a text" is given to name and plain, and plain reaches only the title of an h1. This
  // proves that properties are told apart by declaration and not by name.
  expect(faults).not.toMatch(/"(not a text|Known|ShownAsWritten)"/);
});
