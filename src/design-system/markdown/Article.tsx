// The Markdown parser and what it shows. It is large: load this file when an article is shown.
import { Children, type ReactNode, useMemo } from "react";
import { useTranslation } from "react-i18next";
import Markdown, { type Components, type ExtraProps } from "react-markdown";
import rehypeRaw from "rehype-raw";
import rehypeSanitize from "rehype-sanitize";
import remarkGfm from "remark-gfm";
import { textAttributes } from "../typography/textAttributes.ts";
import { ArticleImage } from "./ArticleImage.tsx";
import { ArticleLink } from "./ArticleLink.tsx";
import { ArticleVideo } from "./ArticleVideo.tsx";
import styles from "./article.module.css";
import { ALLOWED_ARTICLE, keepSafeAddress } from "./cleanArticle.ts";
import { MARKDOWN_COMPONENTS } from "./MARKDOWN_COMPONENTS.tsx";
import { toHeadingId } from "./toHeadingId.ts";

export type ArticleProps = { content: string };

/**
 * Stands outside the component so that React meets the same component types at each render; a map
 * made anew would mount the whole article again. Entries below the spread win over those of the
 * same name in it.
 */
const COMPONENTS: Components = {
  ...MARKDOWN_COMPONENTS,
  // The id is what links to the heading must name: "# 价格 **new**" gets "价格", as the bold part is
  // left out.
  h1: ({ children }) => (
    <h1 id={readId(children)} {...textAttributes({ $preset: "h1", className: styles.title })}>
      {children}
    </h1>
  ),
  h2: ({ children }) => (
    <h2 id={readId(children)} {...textAttributes({ $preset: "h2", className: styles.section })}>
      {children}
    </h2>
  ),
  h3: ({ children }) => (
    <h3 id={readId(children)} {...textAttributes({ $preset: "h3", className: styles.part })}>
      {children}
    </h3>
  ),
  ul: ({ children }) => (
    <div className={styles.list}>
      <ul>{children}</ul>
    </div>
  ),
  // Passes `start` on, so a list that begins at 3 still counts from 3.
  ol: ({ children, start }) => (
    <div className={styles.list}>
      <ol start={start}>{children}</ol>
    </div>
  ),
  table: ({ children }) => (
    <div className={styles.table}>
      <table>{children}</table>
    </div>
  ),
  hr: () => <hr className={styles.line} />,
  // The cleaning lets through check boxes only, so each input here is the mark of a task.
  input: ({ checked }) => <TaskMark isDone={checked === true} />,
  img: ({ src, alt }) => <ArticleImage src={src} alt={alt} />,
  // Markup may name the file on the video itself or on a `<source>` within it; the video's own
  // goes first.
  video: ({ src, poster, node }) => <ArticleVideo url={src ?? readSource(node)} coverUrl={poster} />,
  a: ({ href, children }) => <ArticleLink href={href}>{children}</ArticleLink>,
};

export function Article({ content }: ArticleProps) {
  const { t } = useTranslation();
  const footnotes = t("Footnotes");
  // Parsing is costly, so it runs again only for new content or a new footnote label, as after a
  // change of language. `rehypeRaw` must come before `rehypeSanitize`: it turns raw HTML into
  // elements, which the cleaning then goes through.
  return useMemo(
    () => (
      <Markdown
        components={COMPONENTS}
        remarkPlugins={[remarkGfm]}
        remarkRehypeOptions={{ footnoteLabel: footnotes }}
        rehypePlugins={[rehypeRaw, [rehypeSanitize, ALLOWED_ARTICLE]]}
        urlTransform={keepSafeAddress}
      >
        {content}
      </Markdown>
    ),
    [content, footnotes],
  );
}

function TaskMark({ isDone }: { isDone: boolean }) {
  const { t } = useTranslation();
  return <input type="checkbox" disabled checked={isDone} aria-label={t("Completed")} />;
}

/** Words in bold or in a link do not count. */
const readId = (heading: ReactNode) =>
  toHeadingId(
    Children.toArray(heading)
      .filter((part) => typeof part === "string")
      .join(""),
  );

/**
 * Takes the first child element with a `src`, so `<video><source src="/b.webm"></video>` gives
 * "/b.webm".
 */
function readSource(video: ExtraProps["node"]): string | undefined {
  for (const child of video?.children ?? []) {
    if (child.type === "element" && typeof child.properties.src === "string") return child.properties.src;
  }
  return undefined;
}
