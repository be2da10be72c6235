/*
 * Picks the card component for a variant and hands it all the other props unchanged. The variants
 * share one set of props, so a caller can switch between them by name alone. Only the
 * "suggestion-large" card is drawn here, by fitting an item to CardActionItem.
 */
import type { ComponentType } from "react";
import { CardActionItem } from "../display/actions/CardActionItem.tsx";
import { EpisodeCard, SeriesCard, SquareCard } from "./filmCards.tsx";
import { findContentLook } from "./HelpCardItem.ts";
import type { HelpCardProps } from "./HelpCardProps.ts";
import { ExpandedCard, RowCard, SmallCard, TileCard } from "./textCards.tsx";

/**
 * The keys are also the allowed values of variant, so a new entry widens the public type by
 * itself. `satisfies` checks each component against HelpCardProps without losing those exact keys.
 * The mobile entries are the same cards with isNarrow set.
 */
const CARDS = {
  small: SmallCard,
  "large-collapsed": TileCard,
  "large-expanded": ExpandedCard,
  "suggestion-large": SuggestionCard,
  "suggestion-small": RowCard,
  "tutorial-with-series": SeriesCard,
  "tutorial-with-series-mobile": (props) => <SeriesCard {...props} isNarrow />,
  "tutorial-episode": EpisodeCard,
  "tutorial-episode-mobile": (props) => <EpisodeCard {...props} isNarrow />,
  "tutorial-square": SquareCard,
} satisfies Record<string, ComponentType<HelpCardProps>>;

export type HelpSuggestionCardProps = HelpCardProps & { variant?: keyof typeof CARDS };

/** One article, question, tutorial or search of the help centre. */
export function HelpSuggestionCard({ variant = "small", ...props }: HelpSuggestionCardProps) {
  const Card: ComponentType<HelpCardProps> = CARDS[variant];
  return <Card {...props} />;
}

/**
 * Optional props are spread in only when they hold something, so CardActionItem never receives an
 * explicit undefined or an empty description.
 */
function SuggestionCard({ item, mediaUrl, onClick }: HelpCardProps) {
  const { iconName, color } = findContentLook(item);
  return (
    <CardActionItem
      iconName={iconName}
      title={item.title}
      {...(item.summary && { description: item.summary })}
      {...(mediaUrl && { imageUrl: mediaUrl })}
      {...(color && { backgroundColor: color })}
      {...(onClick && { onClick })}
    />
  );
}
