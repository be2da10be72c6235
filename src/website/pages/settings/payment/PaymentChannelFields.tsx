/*
 * Lets the user choose the channel that online payments go through, and shows what belongs to the
 * chosen one below the choices. Both checkboxes share one form value, which holds a single channel
 * or undefined. The custom channel opens its instruction fields, while the gateway shows a note
 * and a link to the integration settings.
 */
import { useTranslation } from "react-i18next";
import type { OnlinePaymentChannel } from "../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { Checkbox } from "../../../../design-system/choices/Checkbox.tsx";
import { InfoPopover } from "../../../../design-system/display/InfoPopover.tsx";
import { PlainBulletList } from "../../../../design-system/display/PlainBulletList.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { ArrowLink } from "../../../../design-system/links/ArrowLink.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { CustomInstructionFields } from "../../../widgets/fields/CustomInstructionFields.tsx";

/**
 * The literal values are compared with the stored channel and written back to it, so changing one
 * would orphan settings that are already saved.
 */
const CHANNELS = [
  {
    value: "billplz",
    i18nLabel: "OrvellaOnlinePaymentGateway",
    i18nDescription: "OrvellaOnlinePaymentGatewayDesc",
  },
  { value: "custom", i18nLabel: "Custom", i18nDescription: "CustomPaymentMethodDesc" },
] as const;

/** Which way the money of online payments takes: one at most. */
export function PaymentChannelFields() {
  const { t } = useTranslation();
  // The value is compared as one string. A list such as ["billplz"] would tick neither box, so
  // older settings in that form must have been converted before they reach this field.
  const { value, onChange, isDisabled } =
    useField<Record<string, OnlinePaymentChannel | undefined>>("p_online_channel");
  // Ticking a box replaces the shared value, which unticks the other: with "custom" stored,
  // ticking the gateway writes "billplz" and the custom box no longer matches. Unticking writes
  // undefined, so having no channel is possible, which radio buttons would not allow.
  return (
    <Stack>
      <Text $preset="h5">{t("OnlinePaymentChannel")}</Text>
      {CHANNELS.map((channel) => (
        <Stack key={channel.value} $direction="horizontal" $size="S_100">
          <Checkbox
            description={t(channel.i18nDescription)}
            isSelected={value === channel.value}
            onChange={(isSelected) => onChange(isSelected ? channel.value : undefined)}
            isDisabled={isDisabled}
          >
            {t(channel.i18nLabel)}
          </Checkbox>
          {channel.value === "billplz" && <GatewayExplanation />}
        </Stack>
      ))}
      {value === "custom" && <CustomInstructionFields />}
      {value === "billplz" && (
        <Stack $size="S_100" style={{ alignItems: "flex-start" }}>
          <Text $preset="pSmall" $colorTheme="subtle">
            {t("PoweredByBillPlz")}
          </Text>
          <ArrowLink href={ROUTES.SETTINGS_BUSINESS_INTEGRATIONS}>
            {t("SeeMoreIntegrationSettings")}
          </ArrowLink>
        </Stack>
      )}
    </Stack>
  );
}

/**
 * Sits beside the checkbox and not inside its label, so opening the explanation doesn't toggle the
 * choice.
 */
function GatewayExplanation() {
  const { t } = useTranslation();
  return (
    <InfoPopover
      title={t("HowThisWorks")}
      placement="bottom end"
      maxWidth="450px"
      description={
        <PlainBulletList
          items={[
            t("OrvellaOnlinePaymentExplanation1"),
            t("OrvellaOnlinePaymentExplanation2"),
            t("OrvellaOnlinePaymentExplanation3"),
          ]}
        />
      }
    />
  );
}
