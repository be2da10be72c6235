import type { ComponentType } from "react";
import { useLateModule } from "../behaviour/useLateModule.ts";
import { Skeleton } from "../loader/Skeleton.tsx";
import type { ArticleProps } from "./Article.tsx";
import { type ArticleEvents, ArticleEventsContext } from "./ArticleEvents.ts";
import styles from "./MarkdownContainer.module.css";
import { MarkdownContainer } from "./MarkdownContainer.tsx";

export type MarkdownRendererProps = ArticleEvents & {
  content: string;
  /** As a message among others, not as a page. */
  isCompact?: boolean;
};

let loaded: ComponentType<ArticleProps> | undefined;

async function loadArticle() {
  loaded = (await import("./Article.tsx")).Article;
  return loaded;
}

/** Fetches the parser before there is anything to show. */
export const prepareMarkdown = () => void loadArticle().catch(() => {});

/** An article written in Markdown. Markup in it is cleaned. */
export function MarkdownRenderer({ content, isCompact, ...events }: MarkdownRendererProps) {
  const { module = loaded, hasFailed } = useLateModule(loadArticle);
  // The words are better than nothing.
  const Article = module ?? (hasFailed && PlainArticle);

  return (
    <ArticleEventsContext value={events}>
      <MarkdownContainer className={isCompact ? styles.compact : undefined}>
        {Article ? <Article content={content} /> : <Skeleton skeletonMinHeight={guessHeight(content)} />}
      </MarkdownContainer>
    </ArticleEventsContext>
  );
}

const PlainArticle = ({ content }: ArticleProps) => <div style={{ whiteSpace: "pre-wrap" }}>{content}</div>;

/** In px, for lines of 80 letters. Addresses are not seen, and that of a picture may be the whole picture. */
const guessHeight = (content: string) =>
  content
    .replace(/\]\([^)]*\)/g, "]")
    .split("\n")
    .reduce((height, line) => height + Math.ceil(line.length / 80) * 29, 0);
