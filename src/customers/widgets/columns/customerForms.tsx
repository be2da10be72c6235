// How customers are drawn where a collection is not a table.
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { CARD_GRID_SIZE } from "../../../design-system/collection/logic/CARD_GRID_SIZE.ts";
import type { CardConfig, ListConfig } from "../../../design-system/collection/table/CollectionForm.ts";
import { CustomerCard } from "./CustomerCard.tsx";
import { CustomerListRow } from "./CustomerListRow.tsx";

/**
 * The options are handed through to the card, which needs them for visibility and size. The
 * content height grows with the grid size, from 220 to 280.
 */
export const getCustomerCardConfig = (): CardConfig<Customer> => ({
  renderCard: (customer, options) => <CustomerCard customer={customer} options={options} />,
  gridLayout: {
    [CARD_GRID_SIZE.COMPACT]: { contentHeight: 220 },
    [CARD_GRID_SIZE.DEFAULT]: { contentHeight: 260 },
    [CARD_GRID_SIZE.COMFORTABLE]: { contentHeight: 280 },
  },
});

/**
 * No noContact is passed, so the second line stays empty for a customer without phone number and
 * e-mail.
 */
export const getCustomerListConfig = (): ListConfig<Customer> => ({
  renderRow: (customer) => <CustomerListRow customer={customer} />,
});
