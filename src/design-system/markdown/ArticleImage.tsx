/*
 * Shows a picture of an article as a thumbnail and reports a press on it through
 * ArticleEventsContext. Without a listener the thumbnail gets no press handler.
 */
import { useContext } from "react";
import { useTranslation } from "react-i18next";
import { ImageThumbnail } from "../media/ImageThumbnail.tsx";
import { ArticleEventsContext } from "./ArticleEvents.ts";
import styles from "./article.module.css";

export type ArticleImageProps = { src?: string | undefined; alt?: string | undefined };

/** The page around enlarges the picture. */
export function ArticleImage({ src = "", alt }: ArticleImageProps) {
  const { t } = useTranslation();
  const { onMediaClicked } = useContext(ArticleEventsContext);
  // An empty `alt`, as in `![](/a.png)`, gets the general name too, which `??` would not do.
  return (
    <div className={styles.media}>
      <ImageThumbnail
        size="container"
        imageUrl={src}
        alt={alt || t("ContentImage")}
        onClick={onMediaClicked && (() => onMediaClicked({ url: src, type: "image" }))}
      />
    </div>
  );
}
