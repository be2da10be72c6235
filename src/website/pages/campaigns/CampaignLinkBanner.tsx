/*
 * Renders a card that, when pressed, opens the dialog with the booking website's link for the
 * given campaign. The open flag is the only state: the card sets it to true, and the dialog gets
 * both the flag and its setter, so that it can close itself. The campaign is passed on as it
 * comes, without being loaded or changed here.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Campaign } from "../../../../contracts/records/Campaign.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { CustomerBookingWebsiteDialog } from "../../widgets/link/CustomerBookingWebsiteDialog.tsx";

/** Opens the campaign's link where there is no room beside the form. */
export function CampaignLinkBanner({ campaign }: { campaign: Campaign }) {
  const { t } = useTranslation();
  // Kept beside the card, not in it, because the dialog is rendered as the card's sibling.
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Card onPress={() => setOpen(true)}>
        <Stack $direction="horizontal" $size="S_150" $spaceBetween $align>
          <Stack $direction="horizontal" $size="S_150" $align>
            <Icon iconName="website" size="medium" color="brand" />
            <div>
              <Text $preset="h5">{t("GeneratedCampaignLink")}</Text>
              <Text $preset="pSmall" $colorTheme="subtle">
                {t("TapToViewCampaignLink")}
              </Text>
            </div>
          </Stack>
          <Icon iconName="chevronRight" color="subtle" />
        </Stack>
      </Card>
      <CustomerBookingWebsiteDialog isOpen={isOpen} setOpen={setOpen} campaign={campaign} />
    </>
  );
}
