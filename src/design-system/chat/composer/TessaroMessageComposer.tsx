/*
 * Joins a rich text editor with attachment tiles, a reply bar, AI suggestions and a row of tool
 * buttons. The text itself lives in the editor and is read through the writing ref; React state
 * holds just whether there is text, which editor is open and which panels are shown. Edits pass
 * through readText into hasText, which decides canSend together with the attachments and the busy
 * props. Enter and the Send button both end in send, which hands the HTML to onSend and then
 * empties the editor. Attachments, mode, reply and suggestions come in as props, and changes to
 * them are requested through callbacks.
 */
import type { Editor } from "@tiptap/react";
import clsx from "clsx";
import { useImperativeHandle, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../buttons/IconButton.tsx";
import { SolidButton } from "../../buttons/SolidButton.tsx";
import { EditorToolButtons } from "../../editor/EditorToolButtons.tsx";
import { Skeleton } from "../../loader/Skeleton.tsx";
import { Text } from "../../typography/Text.tsx";
import { type AiSuggestion, AiSuggestionsPanel } from "./AiSuggestionsPanel.tsx";
import { AttachControl } from "./AttachControl.tsx";
import { AttachmentPreview } from "./AttachmentPreview.tsx";
import { ChatModeToggle } from "./ChatModeToggle.tsx";
import styles from "./composer.module.css";
import { MessageEditor, type MessageEditorHandle } from "./MessageEditor.tsx";
import { ReplyBar } from "./ReplyBar.tsx";
import type { TessaroMessageComposerProps } from "./TessaroMessageComposerProps.ts";

/** Writes to a customer, or asks the assistant. Whatever leaves it goes through its owner. */
export function TessaroMessageComposer(props: TessaroMessageComposerProps) {
  const { ref, isDisabled = false, isLoading = false, isSending = false, attachments = [] } = props;
  const { mode, onModeChange, replyTo } = props;
  const { t } = useTranslation();
  // Null while the skeleton or the disabled text stands in the editor's place, hence the optional
  // calls on it below.
  const writing = useRef<MessageEditorHandle>(null);
  const [editor, setEditor] = useState<Editor>();
  const [hasText, setHasText] = useState(false);
  const [isFormatting, setFormatting] = useState(false);
  const [isAiOpen, setAiOpen] = useState(false);

  const isAi = mode === "ai";
  const isIdle = !isSending && !isDisabled && !isLoading;
  // An attachment without a status, or with any other one, does not hold the message back.
  const isUploading = attachments.some(({ status }) => status === "uploading");
  // One finished attachment and no text gives true; a second one that is still uploading turns it
  // false.
  const canSend = (hasText || attachments.length > 0) && !isSending && !isDisabled && !isUploading;
  const placeholder = isAi ? t("AskAiAnything") : (props.placeholder ?? t("AiTypeMessage"));
  // Blank text counts as none: three spaces are trimmed to an empty string, so hasText becomes
  // false.
  const readText = () => setHasText((writing.current?.getText() ?? "").trim() !== "");

  function send() {
    // Enter in the editor calls send without passing the button, so its disabled state alone would
    // not stop an empty or repeated message.
    if (!canSend) return;
    // The HTML has to be read before clear. Attachments are not part of the call and stay until
    // the owner changes the prop.
    props.onSend(writing.current?.getHTML() ?? "");
    writing.current?.clear();
  }

  function toggleAi() {
    setAiOpen(!isAiOpen);
    // isAiOpen is still the value of this render, whatever setAiOpen was given, so true here means
    // that the panel is closing.
    if (isAiOpen) props.onAiDismiss?.();
    else props.onAiRequest?.();
  }

  // Replaces the whole text with one paragraph per line. The lines go in as text nodes and not as
  // HTML, so a tag in a suggestion stays visible as characters. An empty line becomes a paragraph
  // without content, because the editor's document model allows no empty text node.
  function choose(suggestion: AiSuggestion) {
    const lines = suggestion.text.split("\n").map((text) => ({
      type: "paragraph",
      content: text ? [{ type: "text", text }] : [],
    }));
    // With emitUpdate the replacement fires Tiptap's update event, as typing does.
    editor?.commands.setContent(lines, { emitUpdate: true });
    props.onAiSuggestionSelect?.(suggestion);
    // Closes directly and not through toggleAi, which would report a choice as a dismissal.
    setAiOpen(false);
  }

  // Built once, yet never stale: ask looks up the editor at the time of the call. With no editor
  // mounted, the two reads give an empty string and the other methods do nothing.
  useImperativeHandle(ref, () => {
    const ask = () => writing.current;
    return {
      getContent: () => ask()?.getHTML() ?? "",
      getText: () => ask()?.getText() ?? "",
      setContent: (content) => ask()?.setContent(content),
      clear: () => ask()?.clear(),
      focus: () => ask()?.focus(),
      insertAtCursor: (content) => ask()?.insertAtCursor(content),
      insertLinkAtCursor: (href, text) => ask()?.insertLinkAtCursor(href, text),
    };
  }, []);

  // A hidden tool leaves false or undefined, which the filter drops. isTemplateDisabled and
  // isDocumentDisabled take the place of isDisabled when set, so false keeps that button usable in
  // a disabled composer. The AI tool gives way to the mode switch.
  const tools = [
    props.showTemplateButton &&
      !isAi && {
        iconName: "template" as const,
        name: t("UseTemplate"),
        onPress: () => props.onTemplateClick?.(),
        isDisabled: isSending || isLoading || (props.isTemplateDisabled ?? isDisabled),
      },
    props.showDocumentButton &&
      !isAi && {
        iconName: "document" as const,
        name: t("InsertHelpDocument"),
        onPress: () => props.onDocumentClick?.(),
        isDisabled: isSending || isLoading || (props.isDocumentDisabled ?? isDisabled),
      },
    props.showFormattingButton && {
      iconName: "text" as const,
      name: t("TextFormatting"),
      isActive: isFormatting,
      onPress: () => setFormatting(!isFormatting),
      isDisabled: !isIdle,
    },
    props.showAiButton &&
      !(mode && onModeChange) && {
        iconName: "ai" as const,
        name: t("AiAssist"),
        isActive: isAiOpen,
        onPress: toggleAi,
        isDisabled: !isIdle,
      },
  ].filter((tool) => tool !== false && tool !== undefined);

  // Loading wins over disabled, and the editor is mounted when neither holds. The formatting row
  // also needs the editor, but isFormatting outlives its absence.
  return (
    <div className={clsx(styles.composer, isAi && styles.forAi)}>
      {mode && onModeChange && (
        <ChatModeToggle mode={mode} onModeChange={onModeChange} labels={props.modeLabels} />
      )}
      {replyTo && !isAi && <ReplyBar {...replyTo} onClear={props.onClearReplyTo} />}
      {attachments.length > 0 && (
        <div className={styles.tiles}>
          {attachments.map((attachment) => (
            <AttachmentPreview
              key={attachment.id}
              attachment={attachment}
              onRemove={props.onRemoveAttachment}
              isDisabled={isSending || isDisabled}
            />
          ))}
        </div>
      )}
      {isAiOpen && (
        <AiSuggestionsPanel
          isLoading={props.isAiLoading ?? false}
          suggestions={props.aiSuggestions ?? []}
          onSelect={choose}
          onDismiss={toggleAi}
        />
      )}
      <div className={styles.box}>
        {isFormatting && editor && !isDisabled && !isLoading && (
          <div className={styles.tools}>
            <EditorToolButtons
              editor={editor}
              controls={["bold", "italic", "strike"]}
              isDisabled={isSending}
            />
          </div>
        )}
        <div className={styles.text}>
          {isLoading ? (
            <Skeleton skeletonMinHeight={60} />
          ) : isDisabled ? (
            <Text $colorTheme="subtle">{placeholder}</Text>
          ) : (
            <MessageEditor
              ref={writing}
              initialValue={props.defaultValue}
              placeholder={placeholder}
              isSending={isSending}
              onContentChange={readText}
              onEnterSend={send}
              onEditorChange={(opened) => {
                setEditor(opened);
                // Text that is there from the start, such as defaultValue, has to enable Send
                // before the first edit.
                setHasText((opened?.getText() ?? "").trim() !== "");
              }}
            />
          )}
        </div>
        <div className={styles.foot}>
          <div className={styles.tools}>
            {(props.showAttachButton ?? true) && <AttachControl {...props} isDisabled={!isIdle} />}
            {tools.map(({ name, ...tool }) => (
              <IconButton key={name} {...tool} $size="small" aria-label={name} aria-pressed={tool.isActive} />
            ))}
          </div>
          <SolidButton $size="small" $color="brand" isDisabled={!canSend || isLoading} onPress={send}>
            {isAi ? t("Ask") : (props.sendButtonText ?? t("Send"))}
          </SolidButton>
        </div>
      </div>
    </div>
  );
}
TessaroMessageComposer.displayName = "TessaroMessageComposer";
