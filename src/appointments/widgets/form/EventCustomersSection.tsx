/*
 * Shows the booking's customers as tiles linked to their details, and writes changes to the tiles
 * straight to the form field. Adding is offered in one place at a time: by the empty tiles while
 * there is nobody, and by the section's heading after that. A disabled field offers neither and
 * its tiles get no change handler.
 */
import { useTranslation } from "react-i18next";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { SelectedItemTiles } from "../../../design-system/lists/SelectedItemTiles.tsx";
import { BookingCustomerTile } from "../pickers/BookingCustomerTile.tsx";
import { FormSection } from "./FormSection.tsx";
import { useBookingField } from "./useBookingForm.ts";

export interface EventCustomersSectionProps {
  /** Opens the picker. */
  onAdd: () => void;
}

export function EventCustomersSection({ onAdd }: EventCustomersSectionProps) {
  const { t } = useTranslation();
  // The ref goes to the section, which answers it with its first control.
  const { value, onChange, errorMessage, ref, isDisabled } = useBookingField("customers", "Customers");
  const customers = value ?? [];
  return (
    <FormSection
      iconName="customer"
      title={t("Customers")}
      focusRef={ref}
      onAdd={customers.length && !isDisabled ? onAdd : undefined}
    >
      <SelectedItemTiles
        tile={BookingCustomerTile}
        items={customers}
        idBy="customerId"
        linkLabelHref={({ customerId }) => buildCustomerDetailsLink(customerId)}
        onChange={isDisabled ? undefined : onChange}
        isInvalid={Boolean(errorMessage)}
        errorText={errorMessage}
        emptyText={t("NoFieldSelectedd", { field: t("Customer") })}
        emptyAction={isDisabled ? undefined : onAdd}
      />
    </FormSection>
  );
}
