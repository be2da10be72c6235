/*
 * Cuts a text into plain pieces and marked matches of the query, ignoring case and keeping the
 * original spelling.
 */
import type { ReactNode } from "react";
import styles from "./HighlightText.module.css";

export type HighlightTextProps = { text: string; searchQuery: string };

/** Shows where a text holds what is searched for. */
export function HighlightText({ text, searchQuery }: HighlightTextProps) {
  // A query of spaces would otherwise mark the gaps between words.
  if (searchQuery.trim() === "") return text;
  const pieces: ReactNode[] = [];
  let end = 0;
  for (const { 0: match, index } of text.matchAll(new RegExp(escapePattern(searchQuery), "gi"))) {
    pieces.push(
      text.slice(end, index),
      <mark key={index} className={styles.match}>
        {match}
      </mark>,
    );
    end = index + match.length;
  }
  return [...pieces, text.slice(end)];
}

/**
 * Unescaped, "(" would throw and "r." would also match "re".
 */
const escapePattern = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, "\\$&");
