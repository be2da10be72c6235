/*
 * Builds the settings page for the booking experience: whether customers can book online, which
 * steps and fields they go through, and the messages they are shown. The stored website settings
 * go into a shared form page, which validates them with the schema and hands back the changes to
 * save. The cards below the first one follow the live form value of the self-booking switch, so
 * they come and go before anything is saved.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import type { BookingWebsiteClientSettings } from "../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../../design-system/display/layouts/ColumnLayout.tsx";
import { FormRichText } from "../../../../design-system/forms/FormRichText.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { settingsPage } from "../../../../settings/widgets/settingsPage.tsx";
import {
  BOOKING_SHAPE,
  CLIENT_SETTINGS_JOINS,
  FIELD_LIST_SHAPE,
} from "../../../records/clientSettingsShapes.ts";
import { useBookingWebsiteSettings } from "../../../records/useBookingWebsiteSettings.ts";
import { BookingStepFields } from "../../../widgets/fields/BookingStepFields.tsx";
import { OnlineBookingFields } from "../../../widgets/fields/OnlineBookingFields.tsx";
import { WebsiteFormPage } from "../WebsiteFormPage.tsx";
import { BookingFieldsCard, CustomerFieldsCard } from "./FieldListCard.tsx";

/**
 * Has to stand above the page export, which reads it while the module is being evaluated.
 */
const HREF = ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE;

/**
 * A loose object lets keys through that it doesn't list. The record also holds settings of other
 * pages, and a strict schema would refuse them.
 */
const experienceSchema = z.looseObject({ ...BOOKING_SHAPE, ...FIELD_LIST_SHAPE });

/**
 * These are the same text keys that head the two field cards, so each list goes by one name in
 * both places.
 */
const FIELD_NAMES = { bf_customerFields: "EnhancedCustInfo", bf_bookingFields: "EnhancedBookingInfo" };

export const WebsiteBookingExperiencePage = settingsPage(HREF, BookingExperienceForm);

/**
 * The save sends only the changes. The payment page edits the same record, so sending the whole of
 * it could overwrite what was stored there in the meantime.
 */
function BookingExperienceForm() {
  const { t } = useTranslation();
  const website = useBookingWebsiteSettings();
  return (
    <WebsiteFormPage<BookingWebsiteClientSettings>
      href={HREF}
      title={t("BookingExperience")}
      crumb={t("BookingExperience")}
      formName={t("WebsiteBookingExperience")}
      document={website.bookingWebsiteSettings}
      error={website.error}
      refetch={website.refetch}
      schema={experienceSchema}
      fieldNames={FIELD_NAMES}
      joins={CLIENT_SETTINGS_JOINS}
      save={({ changes }) => website.updateBookingWebsiteSettings(changes)}
    >
      <Card header={t("OnlineBookingSettings")}>
        <OnlineBookingFields />
      </Card>
      <BookingCards />
    </WebsiteFormPage>
  );
}

/** What matters only while customers can book. */
function BookingCards() {
  // A component of its own because useWatch finds the form through context, which exists only
  // below WebsiteFormPage and not in the component that renders it.
  const { t } = useTranslation();
  // Only a plain true hides the cards. A setting that was never stored is undefined and leaves
  // them visible.
  const isClosed = useWatch({ name: "disable_self_booking" }) === true;
  if (isClosed) return null;
  return (
    <>
      <ColumnLayout columns={3} minColumnWidth={340} style={{ alignItems: "start" }}>
        <Card header={<SectionHeader description={t("BookingStepsDesc")}>{t("BookingSteps")}</SectionHeader>}>
          <BookingStepFields hasAnyMember />
        </Card>
        <CustomerFieldsCard />
        <BookingFieldsCard />
      </ColumnLayout>
      <Card>
        <Stack>
          <SectionHeader description={t("PromotionalMessageDesc")}>{t("PromotionalMessage")}</SectionHeader>
          <FormRichText name="msg_promotion" placeholder={t("PromotionalMessage")} />
          <SectionHeader description={t("AppreciationMessageDesc")}>{t("AppreciationMessage")}</SectionHeader>
          <FormRichText name="msg_confirmed" placeholder={t("AppreciationMessage")} />
        </Stack>
      </Card>
    </>
  );
}
