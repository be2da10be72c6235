import type { Ref } from "react";
import type { RichText } from "../../editor/RichText.ts";
import type { AiSuggestion } from "./AiSuggestionsPanel.tsx";
import type { ChatMode } from "./ChatModeToggle.tsx";
import type { AttachKind, AttachOption, ComposerAttachment } from "./ComposerAttachment.ts";
import type { MessageEditorHandle } from "./MessageEditor.tsx";

type MessageComposerHandle = Omit<MessageEditorHandle, "getHTML"> & { getContent: () => RichText };

export interface TessaroMessageComposerProps {
  ref?: Ref<MessageComposerHandle>;
  defaultValue?: RichText;
  /** The text is emptied right after. */
  onSend: (content: RichText) => void;
  placeholder?: string;
  /** Shows the placeholder alone. */
  isDisabled?: boolean;
  isLoading?: boolean;
  isSending?: boolean;
  sendButtonText?: string;

  showAttachButton?: boolean;
  /** What the attach button does where there are no options. */
  onAttach?: () => void;
  attachmentOptions?: readonly AttachOption[];
  onFilesSelected?: (files: File[], kind: AttachKind) => void;
  attachments?: readonly ComposerAttachment[];
  onRemoveAttachment?: (id: string) => void;

  showTemplateButton?: boolean;
  isTemplateDisabled?: boolean;
  onTemplateClick?: () => void;
  showDocumentButton?: boolean;
  isDocumentDisabled?: boolean;
  onDocumentClick?: () => void;
  showFormattingButton?: boolean;

  /** The message that this one answers. */
  replyTo?: { senderName?: string; textPreview: string } | undefined;
  onClearReplyTo?: () => void;

  /** Whom the text is for; with both of these the composer has a switch. */
  mode?: ChatMode;
  onModeChange?: (mode: ChatMode) => void;
  modeLabels?: Partial<Record<ChatMode, string>>;

  showAiButton?: boolean;
  isAiLoading?: boolean;
  aiSuggestions?: readonly AiSuggestion[];
  onAiRequest?: () => void;
  onAiSuggestionSelect?: (suggestion: AiSuggestion) => void;
  /** The panel closed without a choice. */
  onAiDismiss?: () => void;
}
