import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { Icon } from "../icons/Icon.tsx";
import styles from "./ImageThumbnail.module.css";

export type ImageThumbnailProps = {
  imageUrl: string;
  /** A smaller copy, shown in place of the image. */
  thumbnailUrl?: string | undefined;
  onClick?: (() => void) | undefined;
  alt?: string | undefined;
  /** Cut to a small square, or whole and as large as there is room. */
  size?: "thumbnail" | "container" | undefined;
};

export function ImageThumbnail(props: ImageThumbnailProps) {
  const { imageUrl, thumbnailUrl, onClick, alt, size = "thumbnail" } = props;
  const { t } = useTranslation();
  const image = <img src={thumbnailUrl || imageUrl} alt={alt ?? t("Picture")} />;
  const className = clsx(styles.tile, styles[size]);
  if (!onClick) return <div className={className}>{image}</div>;
  return (
    <button type="button" className={className} onClick={onClick}>
      {image}
      {size === "container" && (
        <span className={styles.expand}>
          <Icon iconName="expand" size="xsmall" />
        </span>
      )}
    </button>
  );
}
