/*
 * Renders the two settings cards that decide which extra details are asked for, one for customer
 * attributes and one for booking attributes. Each exported card pairs a constant of text keys,
 * form field name and link with the attribute query for the current business, and hands both to
 * one shared component. That component chooses between a skeleton, the list of fields, a failure
 * notice and a hint that leads to the attribute settings. The instruction field is given a name
 * but no value, so the cards have to be rendered inside the settings form.
 */
import { useTranslation } from "react-i18next";
import type { CustomAttributeDefinition } from "../../../../../contracts/records/CustomAttributeDefinition.ts";
import { useBookingAttributeConfig } from "../../../../appointments/records/useBookingAttributeConfig.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { useCustomerAttributeConfig } from "../../../../customers/records/useCustomerAttributeConfig.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { FormTextField } from "../../../../design-system/forms/FormTextField.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { UnderlineLink } from "../../../../design-system/links/UnderlineLink.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { LinkedCardHeader } from "../../../../settings/widgets/LinkedCardHeader.tsx";
import { isUsable } from "../../../records/fieldRows.ts";
import { BookingWebsiteFieldList } from "./BookingWebsiteFieldList.tsx";

/**
 * The literal types matter: kind tells the two constants apart in the props union, and
 * instructions names the form field that the text is saved under.
 */
const CUSTOMER = {
  kind: "customer",
  i18nTitle: "EnhancedCustInfo",
  instructions: "bf_cCustomFieldsDesc",
  i18nInstructions: "CustomAttributesDescriptionLabel",
  i18nExample: "CustomAttributesDescriptionPlaceholder",
  i18nDescription: "FieldSettingsDesc",
  i18nNone: "NoCustomerAttributesConfigured",
  i18nConfigure: "ConfigureCustomerAttributes",
  href: ROUTES.SETTINGS_CUSTOMERS_ATTRIBUTES,
} as const;

const BOOKING = {
  kind: "booking",
  i18nTitle: "EnhancedBookingInfo",
  instructions: "bf_bCustomFieldsDesc",
  i18nInstructions: "BookingAttributesDescriptionLabel",
  i18nExample: "BookingAttributesDescriptionPlaceholder",
  i18nDescription: "BookingFieldSettingsDesc",
  i18nNone: "NoBookingAttributesConfigured",
  i18nConfigure: "ConfigureBookingAttributes",
  href: ROUTES.SETTINGS_BOOKING_ATTRIBUTES,
} as const;

/**
 * The hooks run while the props are being built, which is still within this component's render, so
 * they must stay unconditional.
 */
export function CustomerFieldsCard() {
  return <FieldListCard {...CUSTOMER} config={useCustomerAttributeConfig(useBusinessId())} />;
}

export function BookingFieldsCard() {
  return <FieldListCard {...BOOKING} config={useBookingAttributeConfig(useBusinessId())} />;
}

/**
 * Gives undefined while the context holds no business, so the attribute hooks have to cope with a
 * missing id.
 */
const useBusinessId = () => useAppContext().business?.businessId;

/**
 * Both attribute hooks must fit this one shape, because the shared card doesn't know which of them
 * it was given.
 */
type FieldListCardProps = (typeof CUSTOMER | typeof BOOKING) & {
  config: {
    attributes: readonly CustomAttributeDefinition[];
    isLoading: boolean;
    error: Error | null;
    refetch: () => unknown;
  };
};

function FieldListCard(props: FieldListCardProps) {
  const { kind, href, config } = props;
  const { t } = useTranslation();
  const { attributes, isLoading, error } = config;
  // A list that is loading or failed counts as unknown, not as empty. With no attributes and an
  // error this is false, so the user is offered a retry and not told to configure attributes that
  // may already exist.
  const hasNone = !isLoading && !error && !attributes.some(isUsable);
  // This is false when there is something to list, which React renders as nothing, so it can be
  // placed in the markup without another condition.
  const hint = hasNone && (
    <Text>
      {t(props.i18nNone)} <UnderlineLink href={href}>{t(props.i18nConfigure)}</UnderlineLink>
    </Text>
  );
  // Bookings have no fields of their own to ask for.
  if (hasNone && kind === "booking") return <Card header={t(props.i18nTitle)}>{hint}</Card>;
  // Customers get the whole card even without a usable attribute, with the hint at its end.
  return (
    <Card header={t(props.i18nTitle)}>
      <Stack>
        <FormTextField
          name={props.instructions}
          label={t(props.i18nInstructions)}
          placeholder={t(props.i18nExample)}
        />
        <LinkedCardHeader
          title={t("FieldSettings")}
          i18nDescription={props.i18nDescription}
          links={{ 1: href }}
        />
        <Text $colorTheme="subtle">{t("DragToReorderFields")}</Text>
        {isLoading ? (
          <Skeleton skeletonMinHeight={44} />
        ) : (
          <BookingWebsiteFieldList kind={kind} attributes={attributes} />
        )}
        <ReadingFailure failure={error} onRetry={config.refetch} />
        {hint}
      </Stack>
    </Card>
  );
}
