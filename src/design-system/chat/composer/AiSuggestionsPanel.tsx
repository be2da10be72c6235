/*
 * Shows suggested texts as pressable rows under a head with a close button. While loading, three
 * dots stand in for the rows and the section is marked busy. It keeps no state: choosing and
 * closing are only reported, and the owner decides what follows.
 */
import { useTranslation } from "react-i18next";
import { PressArea } from "../../behaviour/PressArea.tsx";
import { IconButton } from "../../buttons/IconButton.tsx";
import { Icon } from "../../icons/Icon.tsx";
import { Text } from "../../typography/Text.tsx";
import styles from "./composer.module.css";

export interface AiSuggestion {
  /**
   * The key of the row, so it must be unique among the suggestions shown.
   */
  id: string;
  text: string;
}

export interface AiSuggestionsPanelProps {
  /**
   * Wins over the list: suggestions passed meanwhile are not drawn.
   */
  isLoading: boolean;
  /**
   * An empty list that is not loading leaves just the head.
   */
  suggestions: readonly AiSuggestion[];
  /**
   * Gets the whole suggestion, not only its text. The row shortens a long text by style alone, so
   * the full one is passed on.
   */
  onSelect: (suggestion: AiSuggestion) => void;
  /**
   * Can be called while loading too, since the head is drawn in both states.
   */
  onDismiss: () => void;
}

export function AiSuggestionsPanel(props: AiSuggestionsPanelProps) {
  const { isLoading, suggestions, onSelect, onDismiss } = props;
  const { t } = useTranslation();
  return (
    <section className={styles.suggestions} aria-label={t("AiSuggestions")} aria-busy={isLoading}>
      <div className={styles.head}>
        <Icon iconName="ai" size="small" color="brand" />
        <Text $preset="pSmall">{isLoading ? t("AiIsThinking") : t("AiSuggestions")}</Text>
        <IconButton
          $size="small"
          iconName="close"
          aria-label={t("DismissAiSuggestions")}
          onPress={onDismiss}
        />
      </div>
      {isLoading ? (
        <div className={styles.dots}>
          <span />
          <span />
          <span />
        </div>
      ) : (
        suggestions.map((suggestion) => (
          <PressArea
            key={suggestion.id}
            className={styles.suggestion}
            aria-label={suggestion.text}
            onPress={() => onSelect(suggestion)}
          >
            <Text className={styles.threeLines}>{suggestion.text}</Text>
          </PressArea>
        ))
      )}
    </section>
  );
}
