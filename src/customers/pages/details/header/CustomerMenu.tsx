/*
 * Builds the actions that can be taken on one customer and leaves showing them to MoreMenu. The
 * edit entries do no editing themselves: they name a modal in the store that the details pages
 * share. Refreshing and saving to contacts call their functions directly. What the person may not
 * do is disabled and stays in view; only the contacts entry is hidden, depending on the device and
 * screen.
 */
import { useTranslation } from "react-i18next";
import { isNativeRuntime } from "../../../../core/device/phoneShell.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { MoreMenu } from "../../../../design-system/popovers/MoreMenu.tsx";
import { useShouldHideCustomerContacts } from "../../../records/useShouldHideCustomerContacts.ts";
import { useSaveToDeviceContacts } from "../../../widgets/contacts/useSaveToDeviceContacts.ts";
import { CUSTOMER_DETAILS_MODAL } from "../createCustomerDetailsStore.ts";
import { useCustomerDetails } from "../useCustomerDetails.ts";

/** What else can be done with the customer. */
export function CustomerMenu() {
  const { t } = useTranslation();
  const { isLargeScreen } = useTessaroScreenBreakpoint();
  const details = useCustomerDetails();
  const { store, customer, refetch, canEdit, canDelete } = details;
  const saveToContacts = useSaveToDeviceContacts(details);
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  // Read once without subscribing, which is enough for functions that are only called on a click.
  const { onActiveModalUpdated, onCustomerDeleteInitiated } = store.getState();
  // A record that is still loading is null too, so whatever needs a customer stays disabled until
  // it arrives. Refresh is left out of this check.
  const isMissing = customer === null;
  return (
    <MoreMenu
      items={[
        { id: "reload", i18nLabel: "Refresh", iconName: "reload", onClick: () => void refetch() },
        {
          id: "edit",
          label: t("EditFieldd", { field: t("Customer") }),
          iconName: "edit",
          disabled: !canEdit || isMissing,
          onClick: () => onActiveModalUpdated(CUSTOMER_DETAILS_MODAL.CUSTOMER),
        },
        {
          id: "editAddress",
          label: t("EditFieldd", { field: t("Address") }),
          iconName: "address",
          disabled: !canEdit || isMissing,
          onClick: () => onActiveModalUpdated(CUSTOMER_DETAILS_MODAL.ADDRESS),
        },
        {
          id: "saveToContacts",
          i18nLabel: "SaveToContacts",
          hidden: !isNativeRuntime() || !isLargeScreen,
          disabled: shouldHideContacts || isMissing,
          onClick: () => void saveToContacts(),
        },
        {
          id: "delete",
          i18nLabel: "DeleteCustomer",
          iconName: "delete",
          color: "danger",
          disabled: !canDelete || isMissing,
          onClick: onCustomerDeleteInitiated,
        },
      ]}
    />
  );
}
