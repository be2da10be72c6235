/*
 * Shows a drop zone for one file that the caller keeps: the file comes in as `value` and changes
 * go out through `onChange`. Dropping and browsing end in the same `take` handler, so both are
 * treated alike. Once the caller passes the file back, `ChosenFile` takes the place of the
 * invitation and shows a picture, a video or an icon with the name. If the caller does not store
 * the file, the invitation stays.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { FieldLabel } from "../display/values/FieldLabel.tsx";
import { Icon } from "../icons/Icon.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./DocumentUploader.module.css";
import { useFileAddress } from "./useFileAddresses.ts";
import { useFileChooser } from "./useFileChooser.tsx";
import { useFileDrop } from "./useFileDrop.ts";

export type DocumentUploaderProps = {
  value?: File | null | undefined;
  onChange?: ((file: File | null) => void) | undefined;
  /** Called after `onChange` when the file was removed. */
  onRemove?: (() => void) | undefined;
  description?: ReactNode;
  label?: ReactNode;
  /**
   * Adds a note behind the label, so without a label nothing of it is seen.
   */
  optional?: boolean | undefined;
  /**
   * Needs `isInvalid` as well; either one alone shows nothing.
   */
  errorMessage?: ReactNode;
  isInvalid?: boolean | undefined;
  /** What the chooser offers. What arrives is not checked. */
  accept?: string | undefined;
};

/** One file, dropped or chosen, with a look at what it holds. */
export function DocumentUploader(props: DocumentUploaderProps) {
  const { value, onChange, onRemove, label, description, errorMessage, accept = ".csv" } = props;
  const { t } = useTranslation();
  // Takes the first file alone: of a.csv and b.csv the caller hears of a.csv. An empty list gives
  // `undefined` and calls nothing, so it is not mistaken for a removal, which is a `null`.
  const take = ([file]: File[]) => file && onChange?.(file);
  const { dropProps } = useFileDrop(take);
  const { chooser, openChooser } = useFileChooser({ accept, onFiles: take });

  function remove() {
    onChange?.(null);
    onRemove?.();
  }

  // The zone keeps its drop handlers while a file is shown, so another file can be dropped there
  // to replace it.
  return (
    <div className={styles.uploader}>
      {label && (
        <FieldLabel>
          {label}
          {props.optional && ` (${t("Optional")})`}
        </FieldLabel>
      )}
      <div className={styles.zone} {...dropProps}>
        {chooser}
        {value ? (
          <ChosenFile file={value} onRemove={remove} />
        ) : (
          <>
            <div className={styles.title}>
              <Icon iconName="upload" />
              <Text>{t("DropFile")}</Text>
            </div>
            {description && <Text $preset="pSmall">{description}</Text>}
            <Button $size="small" onPress={openChooser}>
              {t("Browse")}
            </Button>
          </>
        )}
      </div>
      {props.isInvalid && errorMessage && (
        <Text $preset="pSmall" $colorTheme="danger">
          {errorMessage}
        </Text>
      )}
    </div>
  );
}

function ChosenFile({ file, onRemove }: { file: File; onRemove: () => void }) {
  const { t } = useTranslation();
  const address = useFileAddress(file);
  // "image/svg+xml" gives "image", and "text/csv" gives "text", which leads to the document icon.
  // A file of unknown type has an empty `type` and gets the icon too.
  const [kind] = file.type.split("/");
  return (
    <div className={clsx(styles.file, (kind === "image" || kind === "video") && styles.visual)}>
      {kind === "image" && <img src={address} alt={file.name} />}
      {kind === "video" && <video src={address} controls muted playsInline aria-label={file.name} />}
      {kind !== "image" && kind !== "video" && <Icon iconName="document" style={{ width: 36, height: 36 }} />}
      <div className={styles.name}>
        <Text $preset="pSmall">{file.name}</Text>
        <Button $size="small" onPress={onRemove}>
          {t("Remove")}
        </Button>
      </div>
    </div>
  );
}
