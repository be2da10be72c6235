// Reads texts from lines such as "SaveChanges | Save changes | 保存更改 | Simpan perubahan".
import type { NewText } from "./addTexts.ts";
import { NAMESPACES } from "./textFiles.ts";

export function readLines(content: string): NewText[] {
  return content
    .split(/\r?\n/)
    .filter((line) => line.trim() !== "")
    .map((line) => toNewText(line.split(/\t| \|(?= )/)));
}

export function toNewText(fields: string[]): NewText {
  const [name = "", en = "", chinese = "", malay = "", ...rest] = fields.map((field) => field.trim());
  if (fields.length < 4 || rest.length > 0) {
    throw new Error(`Expected a key and its English, Chinese and Malay text, not: ${fields.join(" | ")}`);
  }
  return {
    ...splitName(name),
    texts: { en: withBreaks(en), "zh-CN": withBreaks(chinese), "ms-MY": withBreaks(malay) },
  };
}

/** "help:colour" is the key "colour" of the namespace "help"; without a namespace it is one of "app". */
export function splitName(name: string): Pick<NewText, "namespace" | "key"> {
  const namespace = NAMESPACES.find((known) => name.startsWith(`${known}:`));
  if (namespace === undefined) return { namespace: "app", key: name };
  return { namespace, key: name.slice(namespace.length + 1) };
}

function withBreaks(text: string): string {
  return text.replaceAll("\\n", "\n");
}
