/** What the maker of the dashboard explains. Its languages are "en", "zh" and "ms". */
export interface HelpArticle {
  articleId: string;
  /** The same in every language. */
  slug: string;
  locale: string;
  title: string;
  summary: string;
  /** Markdown. */
  content: string;
  /** Text keys. */
  tags: string[];
}

/** One without a language is for the readers of all. */
interface HelpCollectionHead {
  title: string;
  summary?: string;
  locale?: string;
}

export interface HelpCollection extends HelpCollectionHead {
  collectionId: string;
  articleIds: string[];
}

export interface HelpCollectionDetails extends HelpCollectionHead {
  articles: Omit<HelpArticle, "content">[];
}

export interface HelpMedia {
  type: "image" | "video" | "youtube";
  url: string;
}
