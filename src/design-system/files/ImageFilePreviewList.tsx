import { useTranslation } from "react-i18next";
import { ImagePreviewTile, type ImagePreviewTileProps } from "./ImagePreviewTile.tsx";
import styles from "./imagePreview.module.css";
import { useFileAddress } from "./useFileAddresses.ts";

export type ImageFilePreviewListProps = {
  images: readonly File[];
  /** Called with the position of the picture. */
  handleRemoveImage: (position: number) => void;
  /** None can be removed. */
  isDisabled?: boolean | undefined;
};

/** Pictures that were picked on this device. */
export function ImageFilePreviewList({ images, handleRemoveImage, isDisabled }: ImageFilePreviewListProps) {
  const { t } = useTranslation();
  return (
    <ul className={styles.row}>
      {images.map((file, position) => (
        <FileTile
          key={fileKey(file)}
          file={file}
          alt={t("UploadedPicture", { position: position + 1 })}
          isDisabled={isDisabled}
          onRemove={() => handleRemoveImage(position)}
        />
      ))}
    </ul>
  );
}

type FileTileProps = Omit<ImagePreviewTileProps, "address"> & { file: File };

function FileTile({ file, ...tile }: FileTileProps) {
  return <ImagePreviewTile {...tile} address={useFileAddress(file)} />;
}

const fileKeys = new WeakMap<File, number>();
let lastKey = 0;

/** Tells picked files apart, which may bear the same name: phones call every photo "image.jpg". */
function fileKey(file: File): number {
  const key = fileKeys.get(file) ?? ++lastKey;
  fileKeys.set(file, key);
  return key;
}
