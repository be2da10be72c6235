/*
 * Lists the payment methods and gives two of them, the online deposit and the full online payment,
 * a gear button for their details. The keys of the actions are the names of the settings to which
 * the buttons belong. A press only puts a modal id into the builder's store; the dialog is drawn
 * by what reads that id, not by this panel.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../../../design-system/buttons/IconButton.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../../../design-system/typography/SectionHeader.tsx";
import { PaymentMethodFields } from "../../../../widgets/fields/PaymentMethodFields.tsx";
import type { BuilderModalId } from "../../state/createMiniprogramCustomisationStore.ts";
import { useMiniprogramCustomisationContext } from "../../state/MiniprogramCustomisationContext.ts";

export function PaymentMethodsPanel() {
  const { t } = useTranslation();
  return (
    <Stack>
      <SectionHeader $preset="h5" description={t("PaymentMethodsDesc")}>
        {t("PaymentMethods")}
      </SectionHeader>
      <PaymentMethodFields
        path="websiteClientSettings"
        actions={{
          p_online_deposit: <DialogButton i18nName="OnlineDepositSettings" modalId="onlineDepositSettings" />,
          p_online_full: <DialogButton i18nName="OnlinePaymentSettings" modalId="onlinePaymentSettings" />,
        }}
      />
    </Stack>
  );
}

function DialogButton({ i18nName, modalId }: { i18nName: string; modalId: BuilderModalId }) {
  const { t } = useTranslation();
  // The state is reached through getState at the moment of the press, so the button does not
  // subscribe to the store.
  const { store } = useMiniprogramCustomisationContext();
  return (
    <IconButton
      iconName="gear"
      aria-label={t(i18nName)}
      onPress={() => store.getState().onActiveModalChanged(modalId)}
    />
  );
}
