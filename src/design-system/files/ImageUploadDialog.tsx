/*
 * Collects pictures in a dialog and hands them over together on Done. The state lives in
 * `OpenDialog`, which is mounted only while `isOpen` is true, so closing discards the list and the
 * error. `FileDropzone` shows the list and reports each change to `take`, which filters it before
 * it is kept.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { FieldError } from "../fields/FieldError.tsx";
import { DrawerMobileContent } from "../overlays/DrawerMobileContent.tsx";
import { Overlay } from "../overlays/Overlay.tsx";
import { FileDropzone } from "./FileDropzone.tsx";
import { IMAGE_TYPES } from "./IMAGE_TYPES.ts";

export type ImageUploadDialogProps = {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
  /** Called with what was picked since the dialog opened. */
  onFilesAdded: (files: File[]) => void;
};

/** Collects pictures to attach. It is empty each time it opens. */
export function ImageUploadDialog(props: ImageUploadDialogProps) {
  return props.isOpen ? <OpenDialog {...props} /> : null;
}

function OpenDialog({ setOpen, onFilesAdded }: ImageUploadDialogProps) {
  const { t } = useTranslation();
  const [files, setFiles] = useState<File[]>([]);
  const [hasRefused, setRefused] = useState(false);

  // Anything can be dropped.
  function take(picked: File[]) {
    // The list holds the kept pictures as well as the new files. With 2 kept, a PNG and a PDF make
    // 4 picked and 3 pictures, so the error shows; removing one then gives 2 of 2 and clears it.
    const pictures = picked.filter(({ type }) => IMAGE_TYPES.includes(type));
    setFiles(pictures);
    setRefused(pictures.length < picked.length);
  }

  function finish() {
    // `files` is the list of this render, so closing first does not lose it.
    setOpen(false);
    onFilesAdded(files);
  }

  return (
    <Overlay
      isOpen
      setOpen={setOpen}
      header={t("UploadImage")}
      drawerHeight={0.7}
      cancelAction={{ label: t("Cancel") }}
      doneAction={{ label: t("Done"), isDisabled: files.length === 0, onPress: finish }}
    >
      <DrawerMobileContent>
        <FileDropzone
          files={files}
          onChange={take}
          acceptedExtension={IMAGE_TYPES}
          limitTxt={t("SupportedImage")}
        />
        {hasRefused && <FieldError role="alert">{t("OtherFilesRefused")}</FieldError>}
      </DrawerMobileContent>
    </Overlay>
  );
}
