/*
 * Takes pictures by drop or chooser, filters them by type and shows them as a tile or a grid. A
 * single picture belongs to the caller, while several are kept in `ManyImages`; both end in
 * `Images`, which works on a list. There `add` checks what arrives and passes the new list up
 * through `onChange`. The list comes back down as `files`, from which the addresses to show are
 * made.
 */
import { type ReactNode, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { IMAGE_TYPES } from "./IMAGE_TYPES.ts";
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
  /** Called after `onChange` when the picture of the tile was removed. Without it a stored one cannot be. */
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
  /** Keeps its pictures to itself: a new `key` empties it. With `hidePreview` it hands each on once. */
  mode: "multiple";
  onChange?: ((files: File[]) => void) | undefined;
};

export type ImageUploaderProps = OneImageProps | ManyImagesProps;

const GRID_PLACES = 20;

/** Pictures for a form, which stores them when it is saved. */
export function ImageUploader(props: ImageUploaderProps) {
  return props.mode === "multiple" ? <ManyImages {...props} /> : <OneImage {...props} />;
}

function OneImage({ value, onChange, ...looks }: OneImageProps) {
  // Keeps the same array while `value` stays the same; a fresh one on each render would look like
  // a changed list to code that compares by reference.
  const files = useMemo(() => (value ? [value] : []), [value]);
  return <Images {...looks} files={files} maxImages={1} onChange={([file]) => onChange?.(file ?? null)} />;
}

function ManyImages({ onChange, ...looks }: ManyImagesProps) {
  const [files, setFiles] = useState<File[]>([]);
  function change(list: File[]) {
    // With `hidePreview` the kept list stays empty, so the next pick is added to nothing and the
    // caller gets just the new pictures. Otherwise it gets old and new together.
    if (!looks.hidePreview) setFiles(list);
    onChange?.(list);
  }
  // Outside the gallery there is no limit: a slice up to infinity keeps the whole list.
  const maxImages = looks.variant === "gallery" ? GRID_PLACES : Number.POSITIVE_INFINITY;
  return <Images {...looks} files={files} maxImages={maxImages} onChange={change} />;
}

type ImagesProps = ImageUploaderLooks & {
  files: readonly File[];
  maxImages: number;
  onChange: (files: File[]) => void;
};

function Images(props: ImagesProps) {
  const { variant, files, maxImages, onChange, onRemove, defaultValue, hidePreview, ...words } = props;
  const { t } = useTranslation();
  const addresses = useFileAddresses(files);
  const isReplacing = useRef(false);
  const [refusal, setRefusal] = useState<"OtherFilesRefused" | "MorePicturesRefused">();

  function add(picked: File[], old = files) {
    const pictures = picked.filter(({ type }) => IMAGE_TYPES.includes(type));
    // A single picture takes the place of the other.
    const all = maxImages === 1 ? pictures : [...old, ...pictures];
    if (pictures.length < picked.length) setRefusal("OtherFilesRefused");
    else setRefusal(all.length > maxImages ? "MorePicturesRefused" : undefined);
    // If no picture came, `onChange` is not called and those held stay. With 18 held, 5 more and
    // 20 places, 23 are cut to 20, and the message about too many shows unless one about other
    // files goes before it.
    if (pictures.length > 0) onChange(all.slice(0, maxImages));
  }

  const { isDragging, dropProps } = useFileDrop(add);
  const { chooser, openChooser } = useFileChooser({
    accept: IMAGE_TYPES.join(","),
    multiple: maxImages > 1,
    // Replacing leaves out the first picture, the one that the tile shows: A and B with a picked C
    // become B and C. With room for one, `add` ignores the old list anyway.
    onFiles: (picked) => add(picked, isReplacing.current ? files.slice(1) : files),
  });

  function open(replaces: boolean) {
    // Set on each opening, so a replacement that was called off does not carry over to a later
    // add. A ref is enough, as nothing drawn depends on it.
    isReplacing.current = replaces;
    openChooser();
  }

  // With just a stored picture the list is empty already. `onChange` still gets an empty list,
  // which `OneImage` turns into `null`, and `onRemove` is the cue to drop the stored address.
  function removeFirst() {
    onChange(files.slice(1));
    onRemove?.();
  }

  const shared = {
    ...words,
    active: isDragging,
    dragProps: dropProps,
    // The tile and the gallery add through this; the edit button of the tile passes `true`
    // instead.
    onImageUpload: () => open(false),
    errorMessage:
      refusal === "OtherFilesRefused"
        ? `${t(refusal)} ${t("SupportedImage")}`
        : refusal && t(refusal, { number: maxImages }),
  };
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
          onImageRemove={files.length > 0 || onRemove ? removeFirst : undefined}
        />
      )}
    </>
  );
}
