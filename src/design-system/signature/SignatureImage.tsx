/*
 * Shows a stored signature as a figure, with an optional caption below it.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import styles from "./SignatureImage.module.css";

export type SignatureImageProps = {
  /** Nothing is shown without it. */
  signatureDataUrl?: string | null | undefined;
  /**
   * An empty text is kept and marks the picture as decorative; the translated word stands in when
   * this is left out.
   */
  alt?: string | undefined;
  caption?: ReactNode;
  /**
   * Has no effect without a caption.
   */
  showCaptionBorder?: boolean | undefined;
  align?: "left" | "center" | "right" | undefined;
  /** As "300px". It is never wider than its place. */
  maxWidth?: string | undefined;
  maxHeight?: string | undefined;
};

/** A signature that was given, in its own proportions. */
export function SignatureImage(props: SignatureImageProps) {
  const { signatureDataUrl, alt, caption, showCaptionBorder, align = "center" } = props;
  // The width is capped by `min(100%, maxWidth)`: with the default, a place 200px wide limits the
  // picture to 200px, and one 500px wide to 300px.
  const { maxWidth = "300px", maxHeight = "150px" } = props;
  const { t } = useTranslation();
  // Null, undefined and an empty text all end here, after the hook, which has to run on each
  // render.
  if (!signatureDataUrl) return null;
  return (
    <figure className={clsx(styles.signature, styles[align])}>
      <img
        src={signatureDataUrl}
        alt={alt ?? t("Signature")}
        className={styles.picture}
        style={{ maxWidth: `min(100%, ${maxWidth})`, maxHeight }}
      />
      {caption && (
        <figcaption className={clsx(styles.caption, showCaptionBorder && styles.line)}>{caption}</figcaption>
      )}
    </figure>
  );
}
