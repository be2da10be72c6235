/*
 * Shows the booking's services as tiles and, below them, a line with their total. Changes to the
 * tiles go through setServices of the booking's entries, not through the field's own handler. The
 * total is worked out anew from the items at each rendering and is not stored in the form.
 */
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { BookingCartItem } from "../../../../contracts/records/Booking.ts";
import { buildCatalogueDetailsLink } from "../../../core/addresses/catalogueLinks.ts";
import { InfoPopover } from "../../../design-system/display/InfoPopover.tsx";
import { SelectedItemTiles } from "../../../design-system/lists/SelectedItemTiles.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { formatPrice } from "../../../payments/records/paymentTexts.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { NO_DURATION, sumCartDuration } from "../../records/bookingServices.ts";
import { BookingServiceTile } from "../pickers/BookingServiceTile.tsx";
import { useServiceFacts } from "../pickers/useServiceFacts.ts";
import { FormSection } from "./FormSection.tsx";
import styles from "./form.module.css";
import { useBookingEntries, useBookingField, useBookingForm } from "./useBookingForm.ts";

export interface EventServicesSectionProps {
  /** Opens the picker. */
  onAdd: () => void;
}

export function EventServicesSection({ onAdd }: EventServicesSectionProps) {
  const { t } = useTranslation();
  // Removing a tile must take this way as well, so that services are set the same way here as
  // elsewhere in the form.
  const { setServices } = useBookingEntries(useBookingForm());
  const { value, errorMessage, ref, isDisabled } = useBookingField("cart.items", "Services");
  // An unset cart counts as empty: no total, and adding is offered by the empty tiles instead of
  // the heading.
  const items = value ?? [];
  return (
    <FormSection
      iconName="service"
      title={t("Services")}
      focusRef={ref}
      onAdd={items.length && !isDisabled ? onAdd : undefined}
    >
      <SelectedItemTiles
        tile={BookingServiceTile}
        items={items}
        idBy="id"
        linkLabelHref={({ id }) => buildCatalogueDetailsLink({ type: CATALOGUE_TYPE.SERVICE, id })}
        onChange={isDisabled ? undefined : setServices}
        isInvalid={Boolean(errorMessage)}
        errorText={errorMessage}
        emptyText={t("NoFieldSelectedd", { field: t("Service") })}
        emptyAction={isDisabled ? undefined : onAdd}
      />
      {items.length > 0 && <TotalLine items={items} />}
    </FormSection>
  );
}

/**
 * Needs at least one item, which its caller checks: Math.max without arguments would give minus
 * infinity places.
 */
function TotalLine({ items }: { items: BookingCartItem[] }) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  const writeFacts = useServiceFacts();
  // Covers all items together; NO_DURATION is left out of the line below and not written as a
  // length.
  const duration = sumCartDuration(items);
  // An item without a price counts as 0, so prices of 30, none and 20 add up to 50.
  const amount = items.reduce((sum, { price }) => sum + (price?.amount ?? 0), 0);
  // Length and price are sums, but places are the largest single count, with 1 for an item that
  // names none: counts of 2, none and 3 give 3, not 6. A sum of 0 leaves the price out altogether,
  // so services that are free or have no price show none.
  const facts = writeFacts({
    duration: duration === NO_DURATION ? undefined : duration,
    price: amount > 0 ? formatPrice({ amount }, currency) : undefined,
    places: Math.max(...items.map(({ slotCount }) => slotCount ?? 1)),
  });
  return (
    <div className={styles.total}>
      <Text $preset="subtitle" $colorTheme="subtle">{`${t("Total")}: ${facts}`}</Text>
      <InfoPopover
        size="small"
        title={t("TotalDurationSlotExplanation_Title")}
        description={t("TotalDurationSlotExplanation_Description")}
      />
    </div>
  );
}
