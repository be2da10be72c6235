/*
 * Takes a reader's vote on an article, thanks at once and sends the vote in the background. The
 * caller draws the toasts and uses canVote to disable its buttons, as vote itself checks only that
 * there is an article.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { logger } from "../../core/logging/logger.ts";
import { useToasts } from "../../design-system/toasts/useToasts.ts";
import { callSubmitHelpArticleFeedback } from "../records/helpCalls.ts";

/**
 * Sent to the service as it stands, as the feedbackType, so these words are part of the agreement
 * with it and not mere names.
 */
export type Vote = "thumbs_up" | "thumbs_down";

/** One vote for each visit of an article. */
export function useArticleFeedback(articleId: string | undefined) {
  const { t } = useTranslation();
  const { toasts, addToast } = useToasts();
  // Holds the article's id and not a yes or no, so moving to another article opens the vote again
  // without a reset: after a vote on "a1", canVote is false for "a1" and true for "a2".
  const [votedFor, setVotedFor] = useState<string>();

  function vote(feedbackType: Vote) {
    if (!articleId) return;
    // Set before the call is made, so the buttons close without waiting for the service.
    setVotedFor(articleId);
    addToast({
      toastId: "help-article-feedback",
      position: "fixed-bottom-right",
      color: "success",
      iconName: "tick",
      title: t("FeedbackThankYou"),
    });
    // A failure is only logged. The thanks stay and the vote still counts as given, so the reader
    // is not asked to repeat it.
    callSubmitHelpArticleFeedback(articleId, feedbackType).catch((failure: unknown) =>
      logger.error("Error submitting help article feedback:", failure),
    );
  }

  // While the article is not loaded there is no id, and voting is closed for that reason alone.
  return { toasts, vote, canVote: Boolean(articleId) && votedFor !== articleId };
}
