/*
 * Lists shortcuts for the customer: write a message, see the membership and, in the native app,
 * save to the device's contacts. The list is built anew on each render and then drawn in one pass.
 * The message opens through the shared store, whose activeModal the customer dialogs follow; the
 * membership is a page of its own.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { buildCustomerCreditsLink } from "../../../../core/addresses/customerLinks.ts";

import { isNativeRuntime } from "../../../../core/device/phoneShell.ts";
import { ActionItem } from "../../../../design-system/display/actions/ActionItem.tsx";
import type { ActionItemBaseProps } from "../../../../design-system/display/actions/ActionItemProps.ts";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { useShouldHideCustomerContacts } from "../../../records/useShouldHideCustomerContacts.ts";
import { useSaveToDeviceContacts } from "../../../widgets/contacts/useSaveToDeviceContacts.ts";
import { CUSTOMER_DETAILS_MODAL } from "../createCustomerDetailsStore.ts";
import { useCustomerDetails } from "../useCustomerDetails.ts";
import styles from "./figures.module.css";

export function SuggestedActions() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const details = useCustomerDetails();
  const { customer, isLoading, store } = details;
  const saveToContacts = useSaveToDeviceContacts(details);
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  // Read once without subscribing, which is enough because the store's handlers do not change
  // after it is created.
  const { onActiveModalUpdated } = store.getState();
  // The key is kept apart from the other props and taken out before the spread, since React wants
  // it given directly.
  const actions: (ActionItemBaseProps & { key: string })[] = [
    {
      key: "whatsapp",
      iconName: "whatsapp",
      title: t("WhatsappCustomer"),
      isDisabled: shouldHideContacts,
      // Only sets the modal's name; the dialog itself is drawn where the customer dialogs are
      // mounted.
      onClick: () => onActiveModalUpdated(CUSTOMER_DETAILS_MODAL.WHATSAPP),
    },
    {
      key: "view-membership-details",
      iconName: "contact",
      title: t("ViewMembershipDetails"),
      onClick: () => void navigate(buildCustomerCreditsLink({ customerId: customer?.customerId })),
    },
  ];
  // A browser page has no such access to the device's contacts. The array belongs to this render,
  // so pushing does not pile up entries.
  if (isNativeRuntime()) {
    actions.push({
      key: "save-to-contacts",
      iconName: "save",
      title: t("SaveToContacts"),
      isDisabled: shouldHideContacts,
      onClick: () => void saveToContacts(),
    });
  }
  // While loading, each action is replaced by a skeleton, so none can be pressed, yet the list
  // already has its final length.
  return (
    <section>
      <Text $colorTheme="subtle">{t("SuggestedActions")}</Text>
      <ul className={styles.actions}>
        {actions.map(({ key, ...action }) => (
          <li key={key}>
            {isLoading ? <Skeleton size="xlarge" /> : <ActionItem {...action} color="brand" />}
          </li>
        ))}
      </ul>
    </section>
  );
}
