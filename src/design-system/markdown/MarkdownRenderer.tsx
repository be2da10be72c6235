import { type ComponentType, useEffect, useState } from "react";
import { Skeleton } from "../loader/Skeleton.tsx";
import type { ArticleProps } from "./Article.tsx";
import { type ArticleEvents, ArticleEventsContext } from "./ArticleEvents.ts";
import { MarkdownContainer } from "./MarkdownContainer.tsx";

export type MarkdownRendererProps = ArticleEvents & { content: string };

let loaded: ComponentType<ArticleProps> | undefined;

/** An article written in Markdown. Markup in it is cleaned. */
export function MarkdownRenderer({ content, ...events }: MarkdownRendererProps) {
  const [Article, setArticle] = useState(() => loaded);

  useEffect(() => {
    if (loaded) return;
    let isShown = true;
    const show = (article: ComponentType<ArticleProps>) => isShown && setArticle(() => article);
    import("./Article.tsx").then(
      (module) => {
        loaded = module.Article;
        show(loaded);
      },
      () => show(PlainArticle), // the words are better than nothing
    );
    return () => {
      isShown = false;
    };
  }, []);

  return (
    <ArticleEventsContext value={events}>
      <MarkdownContainer>
        {Article ? <Article content={content} /> : <Skeleton skeletonMinHeight={guessHeight(content)} />}
      </MarkdownContainer>
    </ArticleEventsContext>
  );
}

const PlainArticle = ({ content }: ArticleProps) => <div style={{ whiteSpace: "pre-wrap" }}>{content}</div>;

/** In px, for lines of 80 letters. */
const guessHeight = (content: string) =>
  content.split("\n").reduce((height, line) => height + Math.ceil(line.length / 80) * 29, 0);
