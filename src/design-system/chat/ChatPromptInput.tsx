import clsx from "clsx";
import { type KeyboardEvent, type ReactNode, useEffect, useLayoutEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { Text } from "../typography/Text.tsx";
import { AttachmentPreviews } from "./AttachmentPreviews.tsx";
import styles from "./ChatPromptInput.module.css";
import { createAttachment, type PromptAttachment, releaseAttachment } from "./PromptAttachment.ts";

export interface ChatPromptInputProps {
  /** The caller holds the text, and empties it once it has been sent. */
  value: string;
  onChange: (text: string) => void;
  onSubmit: (text: string) => void;
  placeholder?: string | undefined;
  disabled?: boolean | undefined;
  /** Shows how much of it is used. */
  maxLength?: number | undefined;
  autoFocus?: boolean | undefined;
  /** An answer is awaited: typing goes on, sending does not. */
  loading?: boolean | undefined;
  /** Above the box. */
  disclaimer?: ReactNode;
  ariaLabel?: string | undefined;
  /** Where it is false, the Enter key never sends. */
  multiline?: boolean | undefined;
  attachments?: readonly PromptAttachment[] | undefined;
  onAttachmentsChange?: ((attachments: PromptAttachment[]) => void) | undefined;
  allowAttachments?: boolean | undefined;
  acceptedFileTypes?: string | undefined;
  /** More controls, before the text. */
  actions?: ReactNode;
}

const NO_ATTACHMENTS: readonly PromptAttachment[] = [];

/** The box at the foot of a conversation. It grows with its text. */
export function ChatPromptInput(props: ChatPromptInputProps) {
  const { value, onChange, onSubmit, disabled = false, loading = false, autoFocus = false } = props;
  const { maxLength, multiline = true, attachments = NO_ATTACHMENTS, onAttachmentsChange } = props;
  const { t } = useTranslation();
  const area = useRef<HTMLTextAreaElement>(null);
  const canSend = (value.trim() !== "" || attachments.length > 0) && !loading && !disabled;

  useLayoutEffect(() => {
    if (area.current) fitToText(area.current, value);
  }, [value]);
  useEffect(() => {
    if (autoFocus) area.current?.focus();
  }, [autoFocus]);

  function sendByKey(event: KeyboardEvent) {
    if (event.key !== "Enter" || event.shiftKey || !multiline) return;
    event.preventDefault();
    if (canSend) onSubmit(value);
  }

  function remove(attachment: PromptAttachment) {
    if (!onAttachmentsChange) return;
    releaseAttachment(attachment);
    onAttachmentsChange(attachments.filter(({ id }) => id !== attachment.id));
  }

  return (
    <div className={styles.prompt}>
      {props.disclaimer && (
        <Text $preset="subtitle" $colorTheme="subtle">
          {props.disclaimer}
        </Text>
      )}
      <AttachmentPreviews attachments={attachments} onRemove={remove} />
      <div className={clsx(styles.box, disabled && styles.disabled)}>
        {props.allowAttachments && (
          <AttachButton
            accept={props.acceptedFileTypes}
            isDisabled={disabled || loading}
            onPick={(files) => onAttachmentsChange?.([...attachments, ...files.map(createAttachment)])}
          />
        )}
        {props.actions}
        <textarea
          ref={area}
          rows={1}
          className={styles.area}
          aria-label={props.ariaLabel ?? t("ChatPromptInput")}
          placeholder={props.placeholder ?? t("AiTypeMessage")}
          disabled={disabled}
          maxLength={maxLength}
          value={value}
          onChange={(event) => onChange(event.target.value)}
          onKeyDown={sendByKey}
        />
        <SolidButton
          $size="small"
          $color="brand"
          className={styles.send}
          iconName="send"
          aria-label={t("SendMessage")}
          isDisabled={!canSend}
          onPress={() => onSubmit(value)}
        />
      </div>
      {maxLength !== undefined && (
        <Text $preset="subtitle" $colorTheme="subtle" className={styles.counter}>
          {`${value.length}/${maxLength}`}
        </Text>
      )}
    </div>
  );
}

interface AttachButtonProps {
  accept: string | undefined;
  isDisabled: boolean;
  onPick: (files: File[]) => void;
}

function AttachButton({ accept = "image/*,.pdf,.doc,.docx,.txt", isDisabled, onPick }: AttachButtonProps) {
  const { t } = useTranslation();
  const picker = useRef<HTMLInputElement>(null);
  return (
    <>
      <IconButton
        iconName="plus"
        className={styles.attach}
        aria-label={t("AttachFile")}
        isDisabled={isDisabled}
        onPress={() => picker.current?.click()}
      />
      <input
        ref={picker}
        type="file"
        multiple
        hidden
        accept={accept}
        onChange={({ target }) => {
          onPick([...(target.files ?? [])]);
          // The same file can be picked again.
          target.value = "";
        }}
      />
    </>
  );
}

const TALLEST = 200;

/** An empty box is one row high, however long its placeholder is. */
function fitToText(area: HTMLTextAreaElement, text: string): void {
  area.style.height = "";
  if (text !== "") area.style.height = `${Math.min(area.scrollHeight, TALLEST)}px`;
}
