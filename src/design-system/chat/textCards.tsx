// The help cards that show texts and a picture.
import { Badge } from "../badges/Badge.tsx";
import { Icon } from "../icons/Icon.tsx";
import { Text } from "../typography/Text.tsx";
import { HelpCardFrame } from "./HelpCardFrame.tsx";
import { findContentLook } from "./HelpCardItem.ts";
import type { HelpCardProps } from "./HelpCardProps.ts";
import styles from "./helpCards.module.css";

/**
 * Shows the title alone; an item's summary or content is not drawn.
 */
export function SmallCard(props: HelpCardProps) {
  return (
    <HelpCardFrame {...props}>
      <Text>{props.item.title}</Text>
    </HelpCardFrame>
  );
}

/**
 * The picture comes from the mediaUrl prop and not from the item, and the title serves as its
 * alternative text. The summary is shown as it is, so Markdown marks in it stay visible.
 */
export function TileCard(props: HelpCardProps) {
  const { item, mediaUrl } = props;
  return (
    <HelpCardFrame {...props} className={styles.tile}>
      <div className={styles.row}>
        {mediaUrl && <img src={mediaUrl} alt={item.title} className={styles.thumbnail} />}
        <Text $preset="h5">{item.title}</Text>
      </div>
      {item.summary && (
        <Text $preset="pSmall" $clampTextRow={4}>
          {item.summary}
        </Text>
      )}
    </HelpCardFrame>
  );
}

/**
 * Summary and content both pass through withoutMarks, which deletes single characters and does not
 * parse Markdown: "**Open** at `9`" becomes "Open at 9". That constant stands further down in the
 * module, which works because it is first read when a card renders.
 */
export function ExpandedCard(props: HelpCardProps) {
  // Tags are also the keys of their badges, so they must not repeat.
  const { item, mediaUrl, tags = [] } = props;
  return (
    <HelpCardFrame {...props}>
      {mediaUrl && <img src={mediaUrl} alt={item.title} className={styles.picture} />}
      <Text $preset="h5">{item.title}</Text>
      {item.summary && <Text $clampTextRow={3}>{withoutMarks(item.summary)}</Text>}
      {item.content && (
        <Text $preset="pSmall" $clampTextRow={3}>
          {withoutMarks(item.content)}
        </Text>
      )}
      {tags.length > 0 && (
        <div className={styles.tags}>
          {tags.map((tag) => (
            <Badge key={tag} size="small" preset="neutral" i18nLabel={tag} />
          ))}
        </div>
      )}
    </HelpCardFrame>
  );
}

/**
 * The icon follows from the item through findContentLook, so a row needs no picture.
 */
export function RowCard(props: HelpCardProps) {
  return (
    <HelpCardFrame {...props} className={styles.line}>
      <Icon iconName={findContentLook(props.item).iconName} size="small" />
      <Text $preset="pSmall">{props.item.title}</Text>
    </HelpCardFrame>
  );
}

/** A few lines of Markdown read like a plain text. */
const withoutMarks = (markdown: string) => markdown.replace(/[*_`~#[\]()]/g, "");
