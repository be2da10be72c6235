/*
 * Maps small headings, paragraphs, code and quotes to the text components of the kit. Article
 * spreads this map into its own and adds the larger headings, lists, tables, media and links.
 */
import clsx from "clsx";
import type { Components } from "react-markdown";
import { InlineText } from "../typography/InlineText.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./article.module.css";

/** How the kit shows the plain elements of a text. */
export const MARKDOWN_COMPONENTS = {
  // Role and level make this a heading for screen readers, whatever element Text draws.
  h4: ({ children }) => (
    <Text $preset="h4" role="heading" aria-level={4} className={styles.smallHeading}>
      {children}
    </Text>
  ),
  h5: ({ children }) => (
    <Text $preset="h5" role="heading" aria-level={5} className={styles.smallHeading}>
      {children}
    </Text>
  ),
  // Shares its preset with paragraphs; only the class and the role set it apart.
  h6: ({ children }) => (
    <Text
      $preset="pLarge"
      role="heading"
      aria-level={6}
      className={clsx(styles.text, styles.smallestHeading)}
    >
      {children}
    </Text>
  ),
  p: ({ children }) => (
    <Text $preset="pLarge" className={clsx(styles.text, styles.paragraph)}>
      {children}
    </Text>
  ),
  // Serves code within a line and fenced blocks alike.
  code: ({ children }) => (
    <code>
      <InlineText $preset="p" className={styles.code}>
        {children}
      </InlineText>
    </code>
  ),
  blockquote: ({ children }) => <blockquote className={styles.quote}>{children}</blockquote>,
} satisfies Components;
