import { readFileSync } from "node:fs";

let texts: Map<string, string>[] | undefined;

/** What the dashboard shows for that key in each language, English first. */
export function listTexts(key: string): string[] {
  texts ??= ["en", "zh-CN", "ms-MY"].map((language) => {
    const file = new URL(`../public/locales/${language}/app.json`, import.meta.url);
    return new Map(Object.entries(JSON.parse(readFileSync(file, "utf8"))));
  });
  return texts.flatMap((known) => known.get(key) ?? []);
}
