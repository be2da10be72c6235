import { type ReactNode, useMemo, useRef, useState } from "react";
import { ImageGalleryUploader } from "./ImageGalleryUploader.tsx";
import { ImageUploadTile } from "./ImageUploadTile.tsx";
import { useFileAddresses } from "./useFileAddresses.ts";
import { useFileChooser } from "./useFileChooser.tsx";
import { useFileDrop } from "./useFileDrop.ts";

type ImageUploaderLooks = {
  /** One tile, or a grid. */
  variant?: "normal" | "gallery" | undefined;
  /** The address of a picture that is stored already. The tile shows it until another one is picked. */
  defaultValue?: string | null | undefined;
  /** Called after `onChange` when the picture of the tile was removed, be it the stored one. */
  onRemove?: (() => void) | undefined;
  label?: ReactNode;
  description?: ReactNode;
  hidePreview?: boolean | undefined;
};

type OneImageProps = ImageUploaderLooks & {
  mode?: "single" | undefined;
  value: File | null | undefined;
  onChange?: ((file: File | null) => void) | undefined;
};

type ManyImagesProps = ImageUploaderLooks & {
  /** Keeps its pictures to itself: a new `key` empties it. */
  mode: "multiple";
  onChange?: ((files: File[]) => void) | undefined;
};

export type ImageUploaderProps = OneImageProps | ManyImagesProps;

/** Pictures for a form, which stores them when it is saved. */
export function ImageUploader(props: ImageUploaderProps) {
  return props.mode === "multiple" ? <ManyImages {...props} /> : <OneImage {...props} />;
}

function OneImage({ value, onChange, ...looks }: OneImageProps) {
  const files = useMemo(() => (value ? [value] : []), [value]);
  // The picture that was picked last takes the place of the other.
  return (
    <Images {...looks} files={files} maxImages={1} onChange={(list) => onChange?.(list.at(-1) ?? null)} />
  );
}

function ManyImages({ onChange, ...looks }: ManyImagesProps) {
  const [files, setFiles] = useState<File[]>([]);
  function change(list: File[]) {
    const kept = list.slice(0, 20);
    setFiles(kept);
    onChange?.(kept);
  }
  return <Images {...looks} files={files} maxImages={20} onChange={change} />;
}

type ImagesProps = ImageUploaderLooks & {
  files: readonly File[];
  maxImages: number;
  onChange: (files: File[]) => void;
};

function Images(props: ImagesProps) {
  const { variant, files, maxImages, onChange, onRemove, defaultValue, hidePreview, ...words } = props;
  const addresses = useFileAddresses(files);
  const isReplacing = useRef(false);
  const add = (picked: File[], old = files) => {
    const pictures = picked.filter(({ type }) => type.startsWith("image/"));
    if (pictures.length > 0) onChange([...old, ...pictures]);
  };
  const { isDragging, dropProps } = useFileDrop(add);
  const { chooser, openChooser } = useFileChooser({
    accept: "image/*",
    multiple: maxImages > 1,
    onFiles: (picked) => add(picked, isReplacing.current ? files.slice(1) : files),
  });

  function open(replaces: boolean) {
    isReplacing.current = replaces;
    openChooser();
  }

  function removeFirst() {
    onChange(files.slice(1));
    onRemove?.();
  }

  const shared = { ...words, active: isDragging, dragProps: dropProps, onImageUpload: () => open(false) };
  return (
    <>
      {chooser}
      {variant === "gallery" ? (
        <ImageGalleryUploader
          {...shared}
          imageUrls={addresses}
          maxImages={maxImages}
          onImageRemove={(position) => onChange(files.toSpliced(position, 1))}
        />
      ) : (
        <ImageUploadTile
          {...shared}
          imageUrl={addresses[0]}
          defaultImageUrl={defaultValue}
          hidePreview={hidePreview}
          onImageUpdate={() => open(true)}
          onImageRemove={removeFirst}
        />
      )}
    </>
  );
}
