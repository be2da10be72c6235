/*
 * Gathers the ways to get help: the help centre, a support chat and the social links. Both buttons
 * open a new tab, so the app stays where it is. The chat address is rebuilt at each render from
 * the current business and user.
 */
import { useTranslation } from "react-i18next";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { TileButton } from "../../../design-system/buttons/TileButton.tsx";
import { InfoCard } from "../../../design-system/display/cards/InfoCard.tsx";
import { buildSupportChatLink } from "../../../shell/navigation/account/supportChat.ts";
import { SocialLinks } from "../../../shell/overlays/SocialLinks.tsx";
import styles from "./MoreQuestions.module.css";

export function MoreQuestions() {
  const { t } = useTranslation();
  const { business, cognitoUser } = useAppContext();
  // Returns a handler, so the tab opens on the press and not during render. noopener keeps the new
  // page from reaching this window, noreferrer withholds the referring address.
  const open = (address: string) => () => window.open(address, "_blank", "noopener,noreferrer");
  // Name and email may be undefined while the session lacks a business or user.
  const supportChat = buildSupportChatLink({ business: business?.name, email: cognitoUser?.email });
  return (
    <InfoCard iconName="help" title={t("Questions")}>
      <div className={styles.body}>
        <div className={styles.ways}>
          <TileButton $color="subtle" iconName="help" onPress={open(SETTINGS.helpCentre)}>
            {t("VisitHelpCenter")}
          </TileButton>
          <TileButton $color="subtle" iconName="whatsapp" onPress={open(supportChat)}>
            {t("ContactSupport")}
          </TileButton>
        </div>
        <SocialLinks iconsOnly />
      </div>
    </InfoCard>
  );
}
