/** Tells the public booking website how to behave. It may hold more, which every writer sends back unchanged. */
export interface BookingWebsiteClientSettings extends BillplzSettings {
  businessId?: string;
  clientId?: string;

  /** The addresses of the business's pages elsewhere. */
  ext_facebook?: string;
  ext_instagram?: string;
  ext_red?: string;
  ext_tiktok?: string;
  ext_wechat?: string;
  ext_whatsapp?: string;
  ext_youtube?: string;
  ext_threads?: string;

  /** Customers can only look at their bookings. */
  disable_self_booking?: boolean;
  show_catalogue?: boolean;
  multi_service?: boolean;
  /** An ISO 8601 duration, or "never". */
  cancel_duration?: string;
  /** The region that a customer's phone number begins with. */
  default_countryCode?: string;
  /** The new mini-site. */
  f_miniprogram3?: boolean;

  /** The steps of a booking. */
  bs_branch?: boolean;
  bs_service?: boolean;
  bs_member?: boolean;
  bs_hideAnyMember?: boolean;

  /** What the booking form asks about the customer and about the booking, and what it says above each. */
  bf_customerFields?: BookingWebsiteFormField[];
  bf_cCustomFieldsDesc?: string;
  bf_bookingFields?: BookingWebsiteFormField[];
  bf_bCustomFieldsDesc?: string;
  /** From before `bf_customerFields`. */
  bf_cPhone?: boolean;
  bf_cName?: boolean;
  bf_cEmail?: boolean;
  bf_cPhoneRequired?: boolean;
  bf_cNameRequired?: boolean;
  bf_cEmailRequired?: boolean;

  /** Markup: on the home page, and after a booking. */
  msg_promotion?: string;
  msg_confirmed?: string;

  /** The ways to pay: in the store, a deposit online, everything online. */
  p_cash?: boolean;
  p_online_deposit?: boolean;
  p_online_full?: boolean;
  p_online_deposit_value_type?: "percentage" | "fixed";
  p_online_deposit_perc?: number;
  p_online_deposit_amt?: number;
  /** Per cent, both on what is paid in full online. */
  p_upfront_disc?: number;
  p_tax_perc?: number;
  /** At most 20. */
  p_other_charges?: WebsiteOtherCharge[];
  /** Written as one text; older documents may hold a list of one. */
  p_online_channel?: OnlinePaymentChannel | OnlinePaymentChannel[];
  /** Markup and the address of a picture, for the channel "custom". */
  p_custom_paym_instr?: string;
  p_custom_paym_instr_attachment?: string;
}

export type OnlinePaymentChannel = "billplz" | "custom";

/** The business's own account at the payment gateway. */
export interface BillplzSettings {
  /** A secret: it must not reach the device's storage. */
  byoApiKey?: string;
  byoCollectionId?: string;
  /** Filled in by the services. */
  byoCollectionName?: string;
  recipientEmail?: string;
  recipientPhoneNo?: string;
}

export interface BookingWebsiteFormField {
  /** "phone", "name" or "email", or the id of an attribute. */
  fieldId: string;
  fieldType: "system" | "custom";
  visibility: "hide" | "show" | "required";
  emoji?: string;
}

/** Both numbers are stored; `valueType` says which one counts. */
export interface WebsiteOtherCharge {
  id?: string;
  name?: string;
  valueType?: "percentage" | "amount";
  amount?: number;
  percentage?: number;
}
