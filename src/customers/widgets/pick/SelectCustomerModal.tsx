/*
 * Puts the customer search into an overlay that its owner opens and closes. A choice made in the
 * list goes up to the owner, and the overlay then asks to be closed. It keeps no state itself, so
 * isOpen has to follow what setOpen is told.
 */
import { useTranslation } from "react-i18next";
import { DrawerMobileContent } from "../../../design-system/overlays/DrawerMobileContent.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import type { CustomerSummary } from "../../records/useCustomers.ts";
import { CustomerSearchList } from "./CustomerSearchList.tsx";

export interface SelectCustomerModalProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
  /** Gets what every list knows of a customer. Whoever needs more loads the record. */
  onCustomerSelected: (customer: CustomerSummary) => void;
  /**
   * Unlike a choice, this does not close the dialog; that is left to the owner.
   */
  onCustomerCreateClicked: () => void;
}

export function SelectCustomerModal(props: SelectCustomerModalProps) {
  const { isOpen, setOpen, onCustomerSelected, onCustomerCreateClicked } = props;
  const { t } = useTranslation();
  return (
    <Overlay
      isOpen={isOpen}
      setOpen={setOpen}
      aria-label={t("SearchCustomers")}
      header={<SectionHeader description={t("SearchCustomersDesc")}>{t("SearchCustomers")}</SectionHeader>}
      actualHeightPercentage={90}
      disableBodyScroll
    >
      <DrawerMobileContent>
        <CustomerSearchList
          onCustomerSelected={(customer) => {
            // The owner gets the customer before it is told to close, so the choice is known by
            // the time the dialog goes.
            onCustomerSelected(customer);
            setOpen(false);
          }}
          onCreateCustomerPressed={onCustomerCreateClicked}
        />
      </DrawerMobileContent>
    </Overlay>
  );
}
