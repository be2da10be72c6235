/*
 * Puts a line of explanation above the social link fields, which work on the
 * "websiteClientSettings" path rather than on the data of a landing page widget.
 */
import { useTranslation } from "react-i18next";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { Text } from "../../../../../design-system/typography/Text.tsx";
import { SocialLinkFields } from "../../../../widgets/fields/SocialLinkFields.tsx";

export function SocialLinksPanel() {
  const { t } = useTranslation();
  return (
    <Stack>
      <Text>{t("SocialMediaDesc")}</Text>
      <SocialLinkFields path="websiteClientSettings" hasThreads />
    </Stack>
  );
}
