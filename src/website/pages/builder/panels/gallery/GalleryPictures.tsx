/*
 * Shows the pictures of the gallery form and lets the user add, remove or pin them. It keeps no
 * copy of its own: addresses and thumbnail live in the surrounding form, and each action writes
 * them back there. Storing the gallery is left to the dialog around it.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Badge } from "../../../../../design-system/badges/Badge.tsx";
import { IconButton } from "../../../../../design-system/buttons/IconButton.tsx";
import { useField } from "../../../../../design-system/forms/useField.ts";
import { PicturePicker } from "../pictures/PicturePicker.tsx";
import styles from "../pictures/pictures.module.css";
import { usePictureUploads } from "../pictures/usePictureUploads.ts";
import type { GalleryFormValues } from "./galleryForm.ts";

/** The pictures of a gallery, one of which stands for all of it. */
export function GalleryPictures() {
  const { t } = useTranslation();
  const { running, previewOf, upload } = usePictureUploads();
  const { getValues, setValue } = useFormContext<GalleryFormValues>();
  const { value: addresses } = useField<GalleryFormValues, "uploadedImageUrls">("uploadedImageUrls");
  const { value: thumbnail } = useField<GalleryFormValues, "thumbnailImageUrl">("thumbnailImageUrl");

  // Marks the field as dirty, since setValue does not do so by itself. The cast is needed because
  // the type of the value depends on the generic name.
  const change = <Name extends "uploadedImageUrls" | "thumbnailImageUrl">(
    name: Name,
    value: GalleryFormValues[Name],
  ) => setValue(name, value as never, { shouldDirty: true });

  // Handed to upload as a callback, so it asks the form for the present list instead of using the
  // one from the render that started the upload. With an empty list, "/a" and "/b" give the
  // thumbnail "/a"; a list that already has pictures keeps its thumbnail, even if that is null.
  function add(stored: string[]) {
    const before = getValues("uploadedImageUrls");
    change("uploadedImageUrls", [...before, ...stored]);
    if (before.length === 0) change("thumbnailImageUrl", stored[0] ?? null);
  }

  // The address identifies a picture, so equal addresses leave together. A removed thumbnail is
  // not handed on to the next picture: it becomes null.
  function remove(address: string) {
    const rest = getValues("uploadedImageUrls").filter((other) => other !== address);
    change("uploadedImageUrls", rest);
    if (address === thumbnail) change("thumbnailImageUrl", null);
  }

  return (
    <PicturePicker
      onPicked={(files) => upload(files, add)}
      running={running}
      emptyText={t("NoImagesUploaded")}
    >
      {addresses.map((address, index) => {
        const isThumbnail = address === thumbnail;
        return (
          <div key={address} className={styles.picture}>
            <img src={previewOf(address)} alt={t("GalleryImage", { position: index + 1 })} />
            {isThumbnail && (
              <span className={styles.badge}>
                <Badge preset="information" size="xsmall" iconName="pin" label={t("Thumbnail")} />
              </span>
            )}
            <div className={styles.tools}>
              <IconButton
                iconName="pin"
                $size="small"
                extraTouchPadding
                isActive={isThumbnail}
                aria-label={t(isThumbnail ? "RemoveThumbnail" : "SetAsThumbnail")}
                onPress={() => change("thumbnailImageUrl", isThumbnail ? null : address)}
              />
              <IconButton
                iconName="delete"
                $size="small"
                extraTouchPadding
                aria-label={t("RemoveImage")}
                onPress={() => remove(address)}
              />
            </div>
          </div>
        );
      })}
    </PicturePicker>
  );
}
