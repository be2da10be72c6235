// What a message template can be filled with. Each key is also the text key of its name.

export const TEMPLATE_VARIABLES_BY_GROUP = {
  BOOKING: [
    "booking_link",
    "booking_date",
    "booking_start_time",
    "booking_end_time",
    "booked_services",
    "booking_note",
    "booking_status",
    "booking_staff",
    "booking_customer_name",
    "booking_customer_email",
    "booking_customer_phone",
  ],
  RECEIPT: [
    "receipt_date",
    "receipt_time",
    "receipt_items",
    "receipt_total",
    "receipt_payment_method",
    "receipt_payment_status",
  ],
  BRANCH: ["branch_name", "branch_phone", "branch_address"],
  BUSINESS: ["business_name", "business_phone"],
  CUSTOMER: [
    "customer_name",
    "customer_email",
    "customer_phone",
    "customer_birthday",
    "customer_birthday_month",
    "customer_balance",
    "customer_reward_pts",
    "customer_credit",
    "customer_active_package",
  ],
} as const;

export type TEMPLATE_VARIABLE_GROUP = keyof typeof TEMPLATE_VARIABLES_BY_GROUP;
type TemplateVariable = (typeof TEMPLATE_VARIABLES_BY_GROUP)[TEMPLATE_VARIABLE_GROUP][number];

/** A variable that is missing has no source. */
export type TemplateValues = Partial<Record<TemplateVariable, string | undefined>>;
