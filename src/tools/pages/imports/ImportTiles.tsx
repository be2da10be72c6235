/*
 * Draws a list of link tiles, used for choosing both the source system and the data type. The mark
 * is decoration and hidden from screen readers, so the name must say enough by itself.
 */
import { WebOrRouterLink } from "../../../design-system/links/WebOrRouterLink.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./ImportTiles.module.css";

interface ImportTile {
  /** A letter or an emoji. */
  mark: string;
  name: string;
  description: string;
  /**
   * Also serves as the React key, so two tiles in one list must not share an address.
   */
  href: string;
}

/** The next step, to be chosen from a few. */
export const ImportTiles = ({ tiles }: { tiles: readonly ImportTile[] }) => (
  <ul className={styles.tiles}>
    {tiles.map(({ mark, name, description, href }) => (
      <li key={href}>
        <WebOrRouterLink href={href} className={styles.tile}>
          <span aria-hidden className={styles.mark}>
            {mark}
          </span>
          <Text $preset="h5">{name}</Text>
          <Text $preset="pSmall" $colorTheme="subtle">
            {description}
          </Text>
        </WebOrRouterLink>
      </li>
    ))}
  </ul>
);
