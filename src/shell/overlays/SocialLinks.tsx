import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { UnstyledLink } from "../../design-system/links/UnstyledLink.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./SocialLinks.module.css";

const SOCIAL_LINKS = [
  { network: "instagram", url: SETTINGS.instagram, label: "Instagram" },
  { network: "tiktok", url: SETTINGS.tiktok, label: "TikTok" },
  { network: "facebook", url: SETTINGS.facebook, label: "Facebook" },
  { network: "youtube", url: SETTINGS.youtube, label: "YouTube" },
  { network: "xiaohongshu", url: SETTINGS.xiaohongshu, label: "Xiaohongshu" },
  { network: "google", url: SETTINGS.googleReviews, label: "Google Reviews" },
] as const;

export interface SocialLinksProps {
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
        {[...SOCIAL_LINKS, { network: "website", url: SETTINGS.website, label: t("Website") } as const].map(
          ({ network, url, label }) => (
            <UnstyledLink
              key={network}
              href={url}
              target="_blank"
              rel="noopener noreferrer"
              className={styles.network}
              aria-label={label}
              title={iconsOnly ? label : undefined}
              onClick={onLinkClick}
            >
              <span className={clsx(styles.icon, styles[network])} />
              {!iconsOnly && label}
            </UnstyledLink>
          ),
        )}
      </div>
    </>
  );
}
