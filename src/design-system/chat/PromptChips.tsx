/*
 * Offers a list of prompts as small buttons and reports the one that is pressed. When a limit is
 * set, the rest stay hidden behind a further button that tells how many there are. Whether the
 * list is opened out is the component's own state, and the owner is not told of it.
 */
import clsx from "clsx";
import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { ButtonBase } from "../buttons/ButtonBase.tsx";
import { LinkButton } from "../buttons/LinkButton.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./PromptChips.module.css";

export interface Prompt {
  /**
   * Used as the React key, so it has to be unique within one list.
   */
  id: string;
  label: string;
  icon?: ReactNode;
}

export interface PromptChipsProps<Offered extends Prompt> {
  /** Whatever else they hold comes back with the press. */
  prompts: readonly Offered[];
  /**
   * Gets the very object from the list, with any extra fields and their types intact.
   */
  onPromptClick: (prompt: Offered) => void;
  title?: string | undefined;
  variant?: "chips" | "buttons";
  /** The others come with a further button; 0 is all. */
  maxVisible?: number;
  /** One row of chips, which scrolls sideways. */
  noWrap?: boolean;
}

/** Ready-made prompts to choose from. */
export function PromptChips<Offered extends Prompt>(props: PromptChipsProps<Offered>) {
  const { prompts, onPromptClick, title, variant = "chips", maxVisible = 0, noWrap } = props;
  const { t } = useTranslation();
  // Goes only from false to true: once opened out, the list stays so until the component is
  // mounted anew, even if the prompts change.
  const [isExpanded, setExpanded] = useState(false);
  // With 7 prompts and a limit of 3, 4 are hidden and slice(0, 3) is drawn. With 2 prompts the
  // difference is -1, which the lower bound turns into 0; otherwise the slice would run past the
  // list and the count would be negative.
  const hiddenCount = isExpanded || maxVisible <= 0 ? 0 : Math.max(0, prompts.length - maxVisible);
  return (
    <div className={styles.prompts}>
      {title && (
        <Text $preset="pSmall" className={styles.title}>
          {title}
        </Text>
      )}
      <div className={clsx(variant === "chips" ? styles.chips : styles.rows, noWrap && styles.oneRow)}>
        {prompts.slice(0, prompts.length - hiddenCount).map((prompt) => (
          <ButtonBase
            key={prompt.id}
            $size="small"
            look={styles.prompt}
            onPress={() => onPromptClick(prompt)}
            content={
              <>
                {prompt.icon}
                <span className={styles.label}>{prompt.label}</span>
              </>
            }
          >
            {prompt.label}
          </ButtonBase>
        ))}
        {hiddenCount > 0 && (
          <LinkButton $size="small" $color="brand" onPress={() => setExpanded(true)}>
            {t("ShowNMore", { count: hiddenCount })}
          </LinkButton>
        )}
      </div>
    </div>
  );
}
