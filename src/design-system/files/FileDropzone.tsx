import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { Icon } from "../icons/Icon.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./FileDropzone.module.css";
import { ImageFilePreviewList } from "./ImageFilePreviewList.tsx";
import { useFileChooser } from "./useFileChooser.tsx";
import { useFileDrop } from "./useFileDrop.ts";

export type FileDropzoneProps = {
  files: readonly File[];
  /** Called with the whole new list. */
  onChange: (files: File[]) => void;
  /** Called with the position of a picture that was removed, after `onChange`. */
  onRemove?: ((position: number) => void) | undefined;
  /** Says what and how much is taken. */
  limitTxt?: string | undefined;
  /** Types or endings that the chooser offers. What arrives is not checked. */
  acceptedExtension?: readonly string[] | undefined;
};

/** Collects pictures, dropped or chosen, and shows them. */
export function FileDropzone({ files, onChange, onRemove, limitTxt, acceptedExtension }: FileDropzoneProps) {
  const { t } = useTranslation();
  const add = (added: File[]) => onChange([...files, ...added]);
  const { isDragging, dropProps } = useFileDrop(add);
  const { chooser, openChooser } = useFileChooser({
    accept: acceptedExtension?.join(","),
    multiple: true,
    onFiles: add,
  });

  function remove(position: number) {
    onChange(files.toSpliced(position, 1));
    onRemove?.(position);
  }

  return (
    <div
      className={clsx(styles.zone, files.length === 0 && styles.empty, isDragging && styles.over)}
      {...dropProps}
    >
      {files.length > 0 && <ImageFilePreviewList images={files} handleRemoveImage={remove} />}
      <div className={styles.invitation}>
        <div className={styles.title}>
          <Icon iconName="upload" size="large" />
          <Text>{t("DropFile")}</Text>
        </div>
        {limitTxt && <Text $preset="subtitle">{limitTxt}</Text>}
        {chooser}
        <Button onPress={openChooser}>{t("Browse")}</Button>
      </div>
    </div>
  );
}
