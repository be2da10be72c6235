/*
 * Draws a tile's name as an inline link if there is an href, and otherwise as text of at most two
 * lines.
 */
import { Link } from "../../../design-system/links/Link.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./pickers.module.css";

export interface TileNameProps {
  href: string | undefined;
  children: string | undefined;
}

export const TileName = ({ href, children }: TileNameProps) =>
  href ? (
    <Link inline href={href} className={styles.name}>
      {children}
    </Link>
  ) : (
    <Text className={styles.name} $clampTextRow={2}>
      {children}
    </Text>
  );
