/*
 * Lets the user attach something, by a plain button that calls onAttach or by a menu of options.
 * An option whose id is a kind of file opens one hidden file input, and the files come back
 * through onFilesSelected with that kind. The kind is remembered between the two steps, as the
 * input itself does not report it.
 */
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../buttons/IconButton.tsx";
import { MenuButton } from "../../popovers/MenuButton.tsx";
import { ATTACHMENT_ACCEPT_BY_KIND, type AttachKind, type AttachOption } from "./ComposerAttachment.ts";
import type { TessaroMessageComposerProps } from "./TessaroMessageComposerProps.ts";

type AttachControlProps = Pick<
  TessaroMessageComposerProps,
  "onAttach" | "attachmentOptions" | "onFilesSelected"
> & { isDisabled: boolean };

/** A plain button, or with options a menu that may open the picker of files. */
export function AttachControl(props: AttachControlProps) {
  const { onAttach, attachmentOptions, onFilesSelected, isDisabled } = props;
  const { t } = useTranslation();
  const picker = useRef<HTMLInputElement>(null);
  // A ref and not state: it is only read when files arrive and need not cause a render.
  const kind = useRef<AttachKind>("file");

  function choose({ id, onClick }: AttachOption) {
    // An option with another id skips the picker and only runs its own onClick.
    if (isKind(id) && picker.current) {
      kind.current = id;
      // Set on the element directly, since the picker opens in the next line, before a render
      // could bring a new value.
      picker.current.accept = ATTACHMENT_ACCEPT_BY_KIND[id];
      picker.current.click();
    }
    onClick?.();
  }

  const button = (
    <IconButton
      $size="small"
      iconName="plus"
      aria-label={t("AttachFile")}
      isDisabled={isDisabled}
      onPress={attachmentOptions ? undefined : () => onAttach?.()}
    />
  );
  // Without options there is no menu and no file input, and the button alone is enough.
  if (!attachmentOptions) return button;
  return (
    <>
      <MenuButton
        trigger={button}
        items={attachmentOptions.map((option) => ({ ...option, onClick: () => choose(option) }))}
      />
      <input
        ref={picker}
        type="file"
        hidden
        onChange={({ target }) => {
          // Copied into an array first, because resetting the value below empties the input's own
          // list.
          const files = [...(target.files ?? [])];
          if (files.length > 0) onFilesSelected?.(files, kind.current);
          // The same file can be picked again.
          target.value = "";
        }}
      />
    </>
  );
}

const isKind = (id: string): id is AttachKind => id in ATTACHMENT_ACCEPT_BY_KIND;
