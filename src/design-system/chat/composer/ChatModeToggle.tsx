/*
 * Lets the user choose between writing to the customer and to the AI with two buttons, of which
 * the current one is raised and marked as pressed. The mode belongs to the owner, so a press
 * changes nothing until a new mode is passed in.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../buttons/IconButton.tsx";
import styles from "./composer.module.css";

export type ChatMode = "customer" | "ai";

export interface ChatModeToggleProps {
  mode: ChatMode;
  onModeChange: (mode: ChatMode) => void;
  /**
   * Finished texts, shown without translation. Each one may be left out by itself and then falls
   * back to the translated default.
   */
  labels?: Partial<Record<ChatMode, string>> | undefined;
}

/** Text keys. */
export const CHAT_MODE_LABELS = { customer: "Customer", ai: "AI" } as const;

const ICONS = { customer: "chatHistory", ai: "ai" } as const;
/**
 * Sets the order of the buttons.
 */
const MODES = ["customer", "ai"] as const;

/** Whom the next message is for. */
export function ChatModeToggle({ mode, onModeChange, labels }: ChatModeToggleProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.modes}>
      {MODES.map((choice) => (
        <IconButton
          key={choice}
          $size="small"
          iconName={ICONS[choice]}
          className={clsx(choice === mode && styles.raised)}
          aria-pressed={choice === mode}
          onPress={() => onModeChange(choice)}
        >
          {labels?.[choice] ?? t(CHAT_MODE_LABELS[choice])}
        </IconButton>
      ))}
    </div>
  );
}
