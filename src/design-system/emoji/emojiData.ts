// Every emoji with its name and search words. The lists are large, so each language is loaded when it is asked for.
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";

export interface Emoji {
  emoji: string;
  name: string;
  /** The title above it. */
  group: string;
  /** What it is found by, as `simplify` writes it. */
  words: string;
}

const loadEnglish = async () =>
  read(await import("emojibase-data/en/compact.json"), await import("emojibase-data/en/messages.json"));

const LOADERS: Partial<Record<string, typeof loadEnglish>> = {
  [LANGUAGE.CN]: async () =>
    read(await import("emojibase-data/zh/compact.json"), await import("emojibase-data/zh/messages.json")),
  [LANGUAGE.MY]: async () =>
    read(await import("emojibase-data/ms/compact.json"), await import("emojibase-data/ms/messages.json")),
};

export const findEmojiLoader = (language: string) => LOADERS[language] ?? loadEnglish;

export function findEmojis(emojis: readonly Emoji[], search: string): readonly Emoji[] {
  const wanted = simplify(search).split(" ").filter(Boolean);
  if (wanted.length === 0) return emojis;
  return emojis.filter(({ words }) => wanted.every((word) => words.includes(word)));
}

type List = typeof import("emojibase-data/en/compact.json");
type Messages = typeof import("emojibase-data/en/messages.json");

/** Skin tones and hair, which are no emojis by themselves. */
const PARTS = "component";

function read({ default: list }: List, { default: { groups } }: Messages): Emoji[] {
  return list.flatMap(({ unicode: emoji, label: name, tags = [], group: order }) => {
    const group = groups.find((candidate) => candidate.order === order);
    if (!group || group.key === PARTS) return [];
    return { emoji, name, group: group.message, words: `${emoji} ${simplify([name, ...tags].join(" "))}` };
  });
}

const simplify = (text: string) =>
  text
    .toLowerCase()
    .normalize("NFD")
    .replace(/\p{Mn}/gu, "")
    .trim();
