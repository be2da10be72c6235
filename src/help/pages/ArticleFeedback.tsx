/*
 * Asks whether an article was helpful and passes the answer to `vote`. It keeps no state: the
 * caller decides through `canVote` whether the buttons can be pressed.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../design-system/buttons/Button.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./help.module.css";
import type { Vote } from "./useArticleFeedback.ts";

export interface ArticleFeedbackProps {
  vote: (vote: Vote) => void;
  canVote: boolean;
}

export function ArticleFeedback({ vote, canVote }: ArticleFeedbackProps) {
  const { t } = useTranslation();
  // Shared by both buttons, so they are disabled together. `as const` keeps "small" a literal type
  // instead of a plain string.
  const button = { $size: "small", isDisabled: !canVote } as const;
  return (
    <div className={styles.feedback}>
      <Text $preset="subtitle">{t("WasThisHelpful")}</Text>
      <Button {...button} $color="brand" iconName="thumbsUp" onPress={() => vote("thumbs_up")}>
        {t("Helpful")}
      </Button>
      <Button {...button} $color="neutral" iconName="thumbsDown" onPress={() => vote("thumbs_down")}>
        {t("NotHelpful")}
      </Button>
    </div>
  );
}
