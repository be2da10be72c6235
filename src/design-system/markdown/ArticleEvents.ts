import { createContext } from "react";

export interface MediaPress {
  url: string;
  type: "image" | "video";
}

export interface ArticleEvents {
  onMediaClicked?: ((media: MediaPress) => void) | undefined;
  /** Hears the id of a heading; without it, the page scrolls there. */
  onSectionClicked?: ((headingId: string) => void) | undefined;
}

export const ArticleEventsContext = createContext<ArticleEvents>({});
