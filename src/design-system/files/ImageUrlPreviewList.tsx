import { useTranslation } from "react-i18next";
import { ImagePreviewTile } from "./ImagePreviewTile.tsx";
import styles from "./imagePreview.module.css";

export type ImageUrlPreviewListProps = {
  /** Their addresses. */
  images: readonly string[];
  /** Called with the position of the picture. */
  handleRemoveImage: (position: number) => void;
};

/** Pictures that are stored already. */
export function ImageUrlPreviewList({ images, handleRemoveImage }: ImageUrlPreviewListProps) {
  const { t } = useTranslation();
  return (
    <ul className={styles.row}>
      {images.map((address, position) => (
        <ImagePreviewTile
          key={address}
          address={address}
          alt={t("StoredPicture", { position: position + 1 })}
          onRemove={() => handleRemoveImage(position)}
        />
      ))}
    </ul>
  );
}
