/*
 * Draws the links to the company's channels under a line of invitation. Most of the list is fixed,
 * and the website joins it while rendering because its label is translated. Each link has its own
 * address, and `onLinkClick` only tells the surroundings that it was used.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { SOCIAL_NETWORKS } from "../../design-system/links/SOCIAL_NETWORKS.ts";
import { UnstyledLink } from "../../design-system/links/UnstyledLink.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./SocialLinks.module.css";

/**
 * This is built once, when the module loads. The labels also serve as React keys, so no two may be
 * the same.
 */
const SOCIAL_LINKS = [
  ...SOCIAL_NETWORKS,
  { label: "Google Reviews", url: SETTINGS.googleReviews, iconClass: styles.google },
];

export interface SocialLinksProps {
  /**
   * Hides the written label; the name then remains in `aria-label` for screen readers and in
   * `title` as a tooltip.
   */
  iconsOnly?: boolean;
  onLinkClick?: (() => void) | undefined;
}

/** The invitation to follow the company, with its channels and its website. */
export function SocialLinks({ iconsOnly, onLinkClick }: SocialLinksProps) {
  const { t } = useTranslation();
  return (
    <>
      <Text $colorTheme="subtle" className={styles.invitation}>
        {t("NeedMoreConvincing")}
      </Text>
      <div className={clsx(styles.networks, iconsOnly && styles.compact)}>
        {[...SOCIAL_LINKS, { label: t("Website"), url: SETTINGS.website, iconClass: styles.website }].map(
          ({ label, url, iconClass }) => (
            <UnstyledLink
              key={label}
              href={url}
              target="_blank"
              rel="noopener noreferrer"
              className={styles.network}
              aria-label={label}
              title={iconsOnly ? label : undefined}
              onClick={onLinkClick}
            >
              <span className={clsx(styles.icon, iconClass)} />
              {!iconsOnly && label}
            </UnstyledLink>
          ),
        )}
      </div>
    </>
  );
}
