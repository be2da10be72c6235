/*
 * Offers the help centre, a support chat and the social channels. The two buttons open their
 * address from code, while `SocialLinks` draws links; both report through `onLinkClick`, so that
 * whatever surrounds the panel can close.
 */
import { useTranslation } from "react-i18next";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { DrawerMobileContent } from "../../design-system/overlays/DrawerMobileContent.tsx";
import { buildSupportChatLink } from "../navigation/account/supportChat.ts";
import { SocialLinks } from "./SocialLinks.tsx";

export interface LearnMorePanelProps {
  className?: string;
  /** After an address was opened. */
  onLinkClick?: () => void;
}

/** Where people find help, and the company. */
export function LearnMorePanel({ className, onLinkClick }: LearnMorePanelProps) {
  const { t } = useTranslation();
  const { business, cognitoUser } = useAppContext();
  // It returns the handler for a press, so the address is worked out while rendering and not when
  // the button is used.
  const open = (address: string) => () => {
    // With `noopener` the call returns null even when the tab has opened, so its result cannot
    // tell success from failure.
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
      <SocialLinks onLinkClick={onLinkClick} />
    </DrawerMobileContent>
  );
}
