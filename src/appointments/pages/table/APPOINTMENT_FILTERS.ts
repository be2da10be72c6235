/*
 * Describes, as constant data, the properties that bookings can be filtered by. Presets for each
 * kind of value are spread into the entries, which add a key, a label and any flags of their own.
 * The closing type check holds each entry to the filter's shape while keeping the literal keys and
 * operators.
 */
import { LIST_OPERATOR } from "../../../../contracts/lists.ts";
import { CUSTOMER_FILTER } from "../../../customers/widgets/pick/CUSTOMER_FILTER.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";

const { CONTAINS, LACKS, EQUALS, DIFFERS, AT_LEAST, BELOW } = LIST_OPERATOR;

/**
 * AT_LEAST and BELOW together give a range that includes its start and leaves out its end, so
 * adjoining ranges do not overlap.
 */
const TIME = { inputType: "date-time", operators: [AT_LEAST, BELOW, EQUALS] } as const;
/**
 * CONTAINS is the default although EQUALS is listed first.
 */
const TEXT = { operators: [EQUALS, LACKS, CONTAINS, DIFFERS], defaultOperator: CONTAINS } as const;
const CHOICE = { inputType: "select", operators: [EQUALS, DIFFERS] } as const;
/** A link may mean several values by what they have in common. */
const FROM_LINK = { inputType: "select", operators: [CONTAINS, LACKS], isLinkOnly: true } as const;

/** What bookings can be filtered by, in the order in which it is offered and sent. */
export const APPOINTMENT_FILTERS = [
  { key: "startTime", propertyLabel: "StartTime", ...TIME, isWindow: true },
  { key: "updatedAt", propertyLabel: "UpdatedAt", ...TIME },
  { key: "createdAt", propertyLabel: "CreatedAt", ...TIME, isLinkOnly: true },
  { key: "bookingId", propertyLabel: "BookingId", ...TEXT },
  { key: "serviceId", propertyLabel: "Service", ...CHOICE },
  { key: "status", propertyLabel: "Status", ...FROM_LINK },
  { key: "type", propertyLabel: "Type", ...FROM_LINK },
  { key: "subType", propertyLabel: "BookingType", ...CHOICE },
  CUSTOMER_FILTER,
  { key: "customerName", propertyLabel: "CustomerName", ...TEXT },
  { key: "staffIds", propertyLabel: "Staff", inputType: "select", operators: [CONTAINS, LACKS] },
] as const satisfies readonly FilteringProperty[];
