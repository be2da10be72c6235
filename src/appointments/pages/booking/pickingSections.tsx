// The cards of an appointment whose entries are picked in an overlay.

import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import type { CatalogueVariant } from "../../../../contracts/records/CatalogueItem.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import { toCartItem } from "../../../../rules/visitEntries.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { DrawerMobileContent } from "../../../design-system/overlays/DrawerMobileContent.tsx";
import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { BookingStaffPicker } from "../../widgets/form/BookingStaffPicker.tsx";
import { EventCustomersSection } from "../../widgets/form/EventCustomersSection.tsx";
import { EventServicesSection } from "../../widgets/form/EventServicesSection.tsx";
import { EventStaffSection } from "../../widgets/form/EventStaffSection.tsx";
import { LateCreateCustomerModal } from "../../widgets/form/LateCreateCustomerModal.ts";
import { useBookingEntries, useBookingForm } from "../../widgets/form/useBookingForm.ts";
import { ServiceSearchList } from "../../widgets/pickers/ServiceSearchList.tsx";
import { VariantList } from "../../widgets/pickers/VariantList.tsx";

/**
 * The dynamic import lets the bundler split the customer search into a chunk of its own, apart
 * from the page's code.
 */
const SelectCustomerModal = loadDialog(
  async () => (await import("../../../customers/widgets/pick/SelectCustomerModal.tsx")).SelectCustomerModal,
);

/** Opens a section's picker. Once that closes, the keyboard goes on at the section, which a choice draws anew. */
function usePicker(section: "customers" | "cart.items" | "staffs") {
  const { setFocus } = useBookingForm();
  const [isOpen, setOpen] = useState(false);
  // The cleanup does the work: React runs it when isOpen turns false, or when the section goes
  // away while open. A picker that was never opened has no cleanup, so the page does not grab the
  // focus when it is first drawn.
  useEffect(() => (isOpen ? () => setFocus(section) : undefined), [isOpen, section, setFocus]);
  return [isOpen, setOpen] as const;
}

/**
 * Search and creation have a state each. Nothing here closes the search when creation starts, so
 * whoever gives up on a new customer can go on searching.
 */
export function BookingCustomersSection() {
  const { addCustomer } = useBookingEntries(useBookingForm());
  const [isSearching, setSearching] = usePicker("customers");
  const [isCreating, setCreating] = useState(false);
  useEffect(() => SelectCustomerModal.prepare(), []);
  return (
    <Card>
      <EventCustomersSection onAdd={() => setSearching(true)} />
      {isSearching && (
        <SelectCustomerModal
          isOpen
          setOpen={setSearching}
          onCustomerSelected={addCustomer}
          onCustomerCreateClicked={() => setCreating(true)}
        />
      )}
      {isCreating && (
        <LateCreateCustomerModal
          isOpen
          setOpen={setCreating}
          onCustomerCreated={(customer) => {
            // Creating also answers the search, so both overlays close. Closing the search is what
            // sends the focus back to the section, as only that state comes from usePicker.
            addCustomer(customer);
            setCreating(false);
            setSearching(false);
          }}
        />
      )}
    </Card>
  );
}

export function BookingServicesSection() {
  const [isPicking, setPicking] = usePicker("cart.items");
  return (
    <Card>
      <EventServicesSection onAdd={() => setPicking(true)} />
      {isPicking && <ServicePickerOverlay onClose={() => setPicking(false)} />}
    </Card>
  );
}

/**
 * Mounted only while picking, so its state starts anew each time: the next opening shows the list
 * of services, not the variants looked at last.
 */
function ServicePickerOverlay({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation();
  const form = useBookingForm();
  const { addService } = useBookingEntries(form);
  // This one value decides the view. Undefined shows the search list; a service shows its
  // variants, lends the header its name and brings the way back, which sets it to undefined again.
  const [variantsOf, showVariants] = useState<Service>();

  // One choice ends the picking, so a second service needs another opening. A service whose
  // variants are missing or an empty list comes here straight from the search, without a variant.
  function add(service: Service, variant?: CatalogueVariant) {
    addService(toCartItem(service, variant));
    onClose();
  }
  return (
    <Overlay
      isOpen
      setOpen={onClose}
      header={variantsOf?.name ?? t("SelectService")}
      onNavigateBack={variantsOf && (() => showVariants(undefined))}
      actualHeightPercentage={100}
      disableBodyScroll
    >
      <DrawerMobileContent>
        {variantsOf ? (
          <VariantList service={variantsOf} onVariantSelected={(variant) => add(variantsOf, variant)} />
        ) : (
          <ServiceSearchList
            branchId={form.getValues("branchId")}
            onServiceSelected={(service) => (service.variants?.length ? showVariants : add)(service)}
          />
        )}
      </DrawerMobileContent>
    </Overlay>
  );
}

/**
 * Takes the same path as the services: the picker sets the state, and closing it leads the focus
 * back to the staff section.
 */
export function BookingStaffSection() {
  const [isPicking, setPicking] = usePicker("staffs");
  return (
    <Card>
      <EventStaffSection onAdd={() => setPicking(true)} />
      {isPicking && <StaffPickerOverlay onClose={() => setPicking(false)} />}
    </Card>
  );
}

/**
 * The picked member does not pass through here. The picker only reports that a choice was made,
 * whereas the service overlay adds the entry itself.
 */
function StaffPickerOverlay({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation();
  return (
    <Overlay
      isOpen
      setOpen={onClose}
      header={t("SelectStaffs")}
      actualHeightPercentage={70}
      disableBodyScroll
    >
      <DrawerMobileContent>
        <BookingStaffPicker onPicked={onClose} />
      </DrawerMobileContent>
    </Overlay>
  );
}
