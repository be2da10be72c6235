/*
 * Renders a card with an icon, an optional heading and description, and the link, whose address is
 * also its text. Without a link, a hint about the shortcode takes its place, so there is no anchor
 * that leads nowhere.
 */
import { useTranslation } from "react-i18next";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./LinkCard.module.css";

export interface LinkCardProps {
  /**
   * An empty string counts as no title, and leaves no empty heading for screen readers. The
   * description follows the same rule.
   */
  title?: string | undefined;
  description?: string | undefined;
  /** Empty as long as the business has no address. */
  link: string;
}

/** Shows where the booking website is. */
export function LinkCard({ title, description, link }: LinkCardProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.card}>
      <Icon iconName="website" size="medium" color="brand" />
      <div className={styles.words}>
        {title && (
          <Text $preset="h5" role="heading" aria-level={3}>
            {title}
          </Text>
        )}
        {description && (
          <Text $preset="pSmall" $colorTheme="subtle">
            {description}
          </Text>
        )}
        {link ? (
          <Link variant="with-arrow" external inline href={link}>
            {link}
          </Link>
        ) : (
          <Text>{t("LinkNeedsShortcode")}</Text>
        )}
      </div>
    </div>
  );
}
