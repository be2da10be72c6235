// The help cards that show films.
import clsx from "clsx";
import { Icon } from "../icons/Icon.tsx";
import { VideoPlayer } from "../media/VideoPlayer.tsx";
import { Text } from "../typography/Text.tsx";
import { HelpCardFrame } from "./HelpCardFrame.tsx";
import type { HelpCardProps } from "./HelpCardProps.ts";
import styles from "./helpCards.module.css";

type FilmCardProps = HelpCardProps & { isNarrow?: boolean };

/** The series with its episodes, each of which is pressed by itself, and on wide screens its film. */
export function SeriesCard({ item, isNarrow, onClick, onTutorialEpisodeClick }: FilmCardProps) {
  // A series without children gets no episode buttons, and its player no subtitle.
  const { children: episodes = [] } = item;
  // The card is a plain div because it holds several buttons, and a button may not stand inside
  // another. The title and the player therefore take the same onClick, while an episode hands
  // itself to onTutorialEpisodeClick. Episodes without a slug are keyed by title, so those titles
  // must differ within a series.
  return (
    <div className={clsx(styles.card, styles.series)}>
      <div className={styles.contents}>
        <button type="button" className={styles.press} onClick={onClick}>
          <Text $preset="h4">{item.title}</Text>
          {item.content && <Text>{item.content}</Text>}
        </button>
        {episodes.map((episode) => (
          <button
            key={episode.slug ?? episode.title}
            type="button"
            className={clsx(styles.press, styles.episode)}
            onClick={() => onTutorialEpisodeClick?.(episode)}
          >
            <Text className={styles.strong}>{episode.title}</Text>
            {episode.duration && <Text $preset="pSmall">{episode.duration}</Text>}
          </button>
        ))}
      </div>
      {!isNarrow && (
        <VideoPlayer
          size="medium"
          videoUrl={item.videos?.[0]?.url}
          coverFrameUrl={item.images?.[0]?.url}
          subtitle={episodes[0]?.title}
          onClick={onClick}
        />
      )}
    </div>
  );
}

/**
 * A film beside its texts, or with the class for the narrow layout and a medium player instead of
 * a small one. isNarrow is split off here so that it is not passed on to HelpCardFrame with the
 * other props.
 */
export function EpisodeCard({ isNarrow, ...props }: FilmCardProps) {
  // The duration is a prop of the card and is not read from the item, unlike the episode durations
  // in SeriesCard.
  const { item, duration, onClick } = props;
  return (
    <HelpCardFrame {...props} className={clsx(styles.film, isNarrow && styles.below)}>
      <VideoPlayer
        size={isNarrow ? "medium" : "small"}
        videoUrl={item.videos?.[0]?.url}
        coverFrameUrl={item.images?.[0]?.url}
        onClick={onClick}
      />
      <div className={styles.texts}>
        <Text $preset="h5">{item.title}</Text>
        {item.summary && <Text $clampTextRow={2}>{item.summary}</Text>}
        <div className={styles.row}>
          <Icon iconName="video" size="small" />
          {duration && <Text $preset="pSmall">{duration}</Text>}
        </div>
      </div>
    </HelpCardFrame>
  );
}

export function SquareCard(props: HelpCardProps) {
  const { item, onClick } = props;
  // A missing or an empty list of videos both give undefined here, and the same goes for the
  // images.
  const film = item.videos?.[0]?.url;
  // This card takes the thumbnail, where the other two film cards take the full image.
  const cover = item.images?.[0]?.thumbnailUrl;
  // The player is left out when there is neither a film nor a cover; one of them is enough to show
  // it.
  return (
    <HelpCardFrame {...props} className={styles.square}>
      <div className={styles.head}>
        <Text $preset="h5" $clampTextRow={2}>
          {item.title}
        </Text>
        <Icon iconName="external" size="small" color="brand" />
      </div>
      {(film || cover) && <VideoPlayer fullWidth videoUrl={film} coverFrameUrl={cover} onClick={onClick} />}
    </HelpCardFrame>
  );
}
