import type {
  HelpArticle,
  HelpCollection,
  HelpCollectionDetails,
  HelpMedia,
} from "../records/HelpArticle.ts";

export interface AiChatRequest {
  /** At most 2,000 characters. */
  question: string;
  /** The interface language, such as "zh-CN". */
  locale: string;
  /** Where in the dashboard the question came up, in an English sentence. */
  context?: string;
  /** Continues a conversation. */
  threadId?: string;
}

export interface AiChatAnswer {
  /** Markdown. */
  answer: string;
  threadId?: string;
  /** The articles behind the answer. */
  sources?: Pick<HelpArticle, "slug" | "title">[];
}

export interface HelpSearch {
  /** Empty for all articles. */
  query: string;
  locale: string;
  tags?: string[];
  limit?: number;
}

/** Answers the signed-out as well. */
export interface HelpService {
  "/help/collections": { get: { answer: { result: HelpCollection[] } } };
  "/help/collections/{collectionId}": { get: { answer: { result: HelpCollectionDetails } } };
  "/help/articles/by-slug/{slug}/{locale}": { get: { answer: { result: HelpArticle } } };
  "/help/articles/{articleId}/feedback": {
    post: {
      body: { feedbackType: "thumbs_up" | "thumbs_down"; comment?: string };
      answer: { success: boolean };
    };
  };
  "/help/search": {
    post: { body: HelpSearch; answer: { result: (HelpArticle & { medias?: HelpMedia[] })[] } };
  };
  "/help/ai/chat": { post: { body: AiChatRequest; answer: AiChatAnswer } };
}
