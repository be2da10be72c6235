/*
 * Shows a video of an article as a player, for `<video>` markup and for links to video files
 * alike. A press hands the address to the listener in ArticleEventsContext, and does nothing if
 * there is none.
 */
import { useContext } from "react";
import { VideoPlayer } from "../media/VideoPlayer.tsx";
import { ArticleEventsContext } from "./ArticleEvents.ts";
import styles from "./article.module.css";

export type ArticleVideoProps = {
  url?: string | undefined;
  coverUrl?: string | undefined;
  title?: string | undefined;
};

/** The page around plays the video. */
export function ArticleVideo({ url = "", coverUrl, title }: ArticleVideoProps) {
  const { onMediaClicked } = useContext(ArticleEventsContext);
  return (
    <div className={styles.media}>
      <VideoPlayer
        size="medium"
        videoUrl={url}
        coverFrameUrl={coverUrl}
        subtitle={title}
        onClick={() => onMediaClicked?.({ url, type: "video" })}
      />
    </div>
  );
}
