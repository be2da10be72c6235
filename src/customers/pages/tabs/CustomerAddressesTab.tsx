/*
 * Shows the addresses of the open customer as cards, with a search box above them. Searching works
 * on the addresses already loaded with the customer, and the search text lives only in this
 * component. Editing is not done here: the button asks the customer details store to open the
 * address modal, and is disabled without the right to edit.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { CustomerAddress } from "../../../../contracts/records/Customer.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { AddressCard } from "../../../design-system/cards/AddressCard.tsx";
import { AddressesContainer } from "../../../design-system/cards/AddressesContainer.tsx";
import { searchItems } from "../../../design-system/collection/logic/searchItems.ts";
import { CollectionToolbar } from "../../../design-system/collection/toolbar/CollectionToolbar.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { SearchBox } from "../../../design-system/search/SearchBox.tsx";
import { CUSTOMER_DETAILS_MODAL } from "../details/createCustomerDetailsStore.ts";
import { useCustomerDetails } from "../details/useCustomerDetails.ts";

export function CustomerAddressesTab() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { customer, canEdit, store } = useCustomerDetails();
  const [search, setSearch] = useState("");
  // This return stands after all the hooks, so they run in the same order whether or not the
  // customer is loaded. A hook added below it would break that order.
  if (!customer) return <Skeleton skeletonMinHeight={400} />;

  // The default covers a customer record without an addresses field.
  const { addresses = [] } = customer;
  // Cards are drawn from found, but an unnamed address is numbered by its place in the full list,
  // so its number stays the same during a search: the third address is still number 3 when it is
  // the only match. indexOf compares by reference, so searchItems has to return the original
  // objects; a copy would give -1 and the number 0.
  const found = searchItems(addresses, search);
  /** The form gives every new one the same name. */
  const nameAddress = (entry: CustomerAddress) =>
    entry.name && entry.name !== "address" ? entry.name : `${t("Address")} ${addresses.indexOf(entry) + 1}`;
  // Serves as both the placeholder and the accessible label of the search box.
  const placeholder = t("FilterItemss", { item: t("address") });
  // The empty state covers two cases. A search without matches shows only the title, while a
  // customer with no addresses also gets the hint to add one.
  return (
    <Stack $size="S_150">
      <CollectionToolbar
        leftSlot={
          <SearchBox
            variant="table"
            aria-label={placeholder}
            placeholder={placeholder}
            value={search}
            onChange={setSearch}
          />
        }
        actions={
          <Button
            $size="small"
            isDisabled={!canEdit}
            onPress={() => store.getState().onActiveModalUpdated(CUSTOMER_DETAILS_MODAL.ADDRESS)}
          >
            {t("EditFieldd", { field: t("address") })}
          </Button>
        }
      />
      {found.length > 0 ? (
        <AddressesContainer isMobile={isSmallScreen}>
          {found.map((entry) => (
            <AddressCard key={entry.id} header={nameAddress(entry)} address={entry.address} />
          ))}
        </AddressesContainer>
      ) : (
        <EmptyState variant="table" title={t("NoAddressFound")}>
          {addresses.length === 0 && t("AddAddressToSeeThemHere")}
        </EmptyState>
      )}
    </Stack>
  );
}
