import type {
  BookingWebsiteClientSettings,
  BookingWebsiteFormField,
} from "../../../contracts/records/BookingWebsiteClientSettings.ts";

/** Older documents say with six flags what the booking form asks. The flags stay: the site may still read them. */
export function migrateLegacyCustomerFields(
  record: BookingWebsiteClientSettings,
): BookingWebsiteClientSettings {
  if (record.bf_customerFields?.length) return record;
  return {
    ...record,
    bf_customerFields: [
      toField("phone", record.bf_cPhone, record.bf_cPhoneRequired),
      toField("name", record.bf_cName, record.bf_cNameRequired),
      toField("email", record.bf_cEmail, record.bf_cEmailRequired),
    ],
  };
}

function toField(fieldId: string, isShown?: boolean, isRequired?: boolean): BookingWebsiteFormField {
  const optional = isShown ? "show" : "hide";
  return { fieldId, fieldType: "system", visibility: isRequired ? "required" : optional };
}
