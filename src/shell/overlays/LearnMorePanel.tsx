import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { UnstyledLink } from "../../design-system/links/UnstyledLink.tsx";
import { DrawerMobileContent } from "../../design-system/overlays/DrawerMobileContent.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { buildSupportChatLink } from "../navigation/account/supportChat.ts";
import styles from "./LearnMorePanel.module.css";

const SOCIAL_LINKS = [
  { network: "instagram", url: SETTINGS.instagram, label: "Instagram" },
  { network: "tiktok", url: SETTINGS.tiktok, label: "TikTok" },
  { network: "facebook", url: SETTINGS.facebook, label: "Facebook" },
  { network: "youtube", url: SETTINGS.youtube, label: "YouTube" },
  { network: "xiaohongshu", url: SETTINGS.xiaohongshu, label: "Xiaohongshu" },
  { network: "google", url: SETTINGS.googleReviews, label: "Google Reviews" },
] as const;

export interface LearnMorePanelProps {
  className?: string;
  /** After an address was opened. */
  onLinkClick?: () => void;
}

/** Where people find help, and the company. */
export function LearnMorePanel({ className, onLinkClick }: LearnMorePanelProps) {
  const { t } = useTranslation();
  const { business, cognitoUser } = useAppContext();
  const open = (address: string) => () => {
    window.open(address, "_blank", "noopener,noreferrer");
    onLinkClick?.();
  };
  return (
    <DrawerMobileContent className={className}>
      <Button iconName="help" onPress={open(SETTINGS.helpCentre)}>
        {t("VisitHelpCenter")}
      </Button>
      <SolidButton
        $color="brand"
        iconName="whatsapp"
        onPress={open(buildSupportChatLink({ business: business?.name, email: cognitoUser?.email }))}
      >
        {t("ContactCustomerSupport")}
      </SolidButton>
      <Text $colorTheme="subtle" className={styles.invitation}>
        {t("NeedMoreConvincing")}
      </Text>
      <div className={styles.networks}>
        {[...SOCIAL_LINKS, { network: "website", url: SETTINGS.website, label: t("Website") } as const].map(
          ({ network, url, label }) => (
            <UnstyledLink
              key={network}
              href={url}
              target="_blank"
              rel="noopener noreferrer"
              className={styles.network}
              onClick={onLinkClick}
            >
              <span className={clsx(styles.icon, styles[network])} />
              {label}
            </UnstyledLink>
          ),
        )}
      </div>
    </DrawerMobileContent>
  );
}
