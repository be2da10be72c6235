/*
 * Lays out the payment settings as up to four cards: the methods, the deposit rules, the rules for
 * full payment upfront and the online channel. Two flags from one hook decide which of the last
 * three appear, while the methods card is permanent because the choice starts there. The fields
 * inside bind to the surrounding form by name, so this component holds no values and saves
 * nothing.
 */
import { useTranslation } from "react-i18next";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../../design-system/display/layouts/ColumnLayout.tsx";
import { FormNumberField } from "../../../../design-system/forms/FormNumberField.tsx";
import type { IconName } from "../../../../design-system/icons/ICON_REGISTRY.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { ChargesField } from "../../../widgets/fields/ChargesField.tsx";
import { DepositFields } from "../../../widgets/fields/DepositFields.tsx";
import { PaymentMethodFields } from "../../../widgets/fields/PaymentMethodFields.tsx";
import { useShownPaymentRules } from "../../../widgets/fields/useShownPaymentRules.ts";
import { PaymentChannelFields } from "./PaymentChannelFields.tsx";

/** The ways to pay, and their rules. */
export function PaymentCards() {
  // With the deposit shown and full payment not, the result is three cards: methods, deposit and
  // channel. With neither, only the methods card is left, since without an online payment there is
  // no channel to choose.
  const { t } = useTranslation();
  // The flags say whether a rule's card is to be shown, which is not the same as the rule being
  // switched on. A refused save brings back the card of a rule that was just unticked if it holds
  // an invalid value, so that the error can be seen and mended. Reading the form values directly
  // here would lose that.
  const { p_online_deposit: hasDeposit, p_online_full: hasFullPayment } = useShownPaymentRules();
  return (
    <>
      <Card header={<CardHeader i18nTitle="PaymentMethods" i18nDescription="PaymentMethodsSettingsDesc" />}>
        <PaymentMethodFields />
      </Card>
      {hasDeposit && (
        <Card
          header={
            <CardHeader
              iconName="deposit"
              i18nTitle="OnlineDepositSettings"
              i18nDescription="OnlineDepositSettingsDesc"
            />
          }
        >
          <DepositFields />
        </Card>
      )}
      {hasFullPayment && (
        <Card
          header={
            <CardHeader
              iconName="card"
              i18nTitle="OnlineFullUpfrontSettings"
              i18nDescription="OnlineFullUpfrontSettingsDesc"
            />
          }
        >
          <Stack>
            <ColumnLayout columns={2} minColumnWidth={240}>
              <FormNumberField
                name="p_upfront_disc"
                i18nLabel="UpfrontPymtDisc"
                description={t("UpfrontPymtDiscDesc")}
                unit="percent"
              />
              <FormNumberField
                name="p_tax_perc"
                i18nLabel="OnlineTaxPerc"
                description={t("OnlineTaxPercDesc")}
                unit="percent"
              />
            </ColumnLayout>
            <SectionHeader $preset="h4" description={t("WebsiteAdditionalChargesDesc")}>
              {t("AdditionalCharges")}
            </SectionHeader>
            <ChargesField />
          </Stack>
        </Card>
      )}
      {(hasDeposit || hasFullPayment) && (
        <Card
          header={
            <CardHeader
              iconName="link"
              i18nTitle="OnlinePaymentChannelSettings"
              i18nDescription="OnlinePaymentChannelSettingsDesc"
            />
          }
        >
          <PaymentChannelFields />
        </Card>
      )}
    </>
  );
}

/**
 * The icon is optional, as the methods card has none.
 */
interface CardHeaderProps {
  iconName?: IconName;
  i18nTitle: string;
  i18nDescription: string;
}

/**
 * Takes text keys, not finished texts, and translates them itself, so the cards can name their
 * headings as plain attributes.
 */
function CardHeader({ iconName, i18nTitle, i18nDescription }: CardHeaderProps) {
  const { t } = useTranslation();
  return (
    <SectionHeader iconName={iconName} description={t(i18nDescription)}>
      {t(i18nTitle)}
    </SectionHeader>
  );
}
