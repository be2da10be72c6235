import type { HelpCardItem } from "./HelpCardItem.ts";

export interface HelpCardProps {
  item: HelpCardItem;
  /** Its badge: "faq", "help-article", "tutorial" or another word. */
  type?: string | undefined;
  /** A picture. */
  mediaUrl?: string | undefined;
  onClick?: (() => void) | undefined;
  /** Text keys. */
  tags?: readonly string[] | undefined;
  onTutorialEpisodeClick?: ((episode: HelpCardItem) => void) | undefined;
  duration?: string | undefined;
}
