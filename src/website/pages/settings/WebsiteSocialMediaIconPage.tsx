/*
 * Lets the user edit the website's social links as one settings page. The settings hook supplies
 * the document, its error and the update, the frame holds the form, and the fields inside work on
 * that form. On saving, the changes alone are sent and not the whole settings record.
 */
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import type { BookingWebsiteClientSettings } from "../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { settingsPage } from "../../../settings/widgets/settingsPage.tsx";
import { SOCIAL_LINK_SHAPE } from "../../records/clientSettingsShapes.ts";
import { useBookingWebsiteSettings } from "../../records/useBookingWebsiteSettings.ts";
import { SOCIAL_FIELD_NAMES, SocialLinkFields } from "../../widgets/fields/SocialLinkFields.tsx";
import { WebsiteFormPage } from "./WebsiteFormPage.tsx";

const HREF = ROUTES.SETTINGS_WEBSITE_SOCIAL_MEDIA_ICON;

/**
 * The form is declared further down, which works because function declarations are hoisted. As a
 * const arrow function it would not exist yet at this call.
 */
export const WebsiteSocialMediaIconPage = settingsPage(HREF, SocialLinksForm);

// The field for Threads is in the builder alone, so a wrong address there must not stand in the way here.
const { ext_threads, ...shown } = SOCIAL_LINK_SHAPE;
/**
 * Loose, so keys without a rule pass through unchecked instead of being dropped. That covers
 * ext_threads and any other setting in the same document.
 */
const socialLinksSchema = z.looseObject(shown);

function SocialLinksForm() {
  const { t } = useTranslation();
  const website = useBookingWebsiteSettings();
  return (
    <WebsiteFormPage<BookingWebsiteClientSettings>
      href={HREF}
      title={t("SocialMediaIcon")}
      crumb={t("SocialMediaIcon")}
      formName={t("SocialMediaIcons")}
      document={website.bookingWebsiteSettings}
      error={website.error}
      refetch={website.refetch}
      schema={socialLinksSchema}
      fieldNames={SOCIAL_FIELD_NAMES}
      save={({ changes }) => website.updateBookingWebsiteSettings(changes)}
    >
      <Card>
        <Stack>
          <Text>{t("SocialMediaDesc")}</Text>
          <SocialLinkFields />
        </Stack>
      </Card>
    </WebsiteFormPage>
  );
}
