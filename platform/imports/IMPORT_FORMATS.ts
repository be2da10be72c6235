// Which files can be read here, and in which of their columns stands what.
import type { ImportDesk, ReadValue } from "./ImportDesk.ts";
import { importAppointment } from "./importAppointment.ts";
import { importPackage, importProduct, importService } from "./importCatalogueItem.ts";
import { importCustomer } from "./importCustomer.ts";

export interface ImportFormat {
  /** The file's name for the column of each field; without them, the fields' own. */
  columns?: Partial<Record<string, string>> | undefined;
  /** Without these fields no row makes sense. */
  required: readonly string[];
  importRow(desk: ImportDesk, read: ReadValue<string>): void;
}

const readable = <Field extends string>(
  importRow: (desk: ImportDesk, read: ReadValue<Field>) => void,
  required: readonly Field[],
  columns?: Partial<Record<Field, string>>,
): ImportFormat => ({ importRow, required, columns });

/** By the system that a file comes from and the kind of its records. */
export const IMPORT_FORMATS: Partial<Record<string, ImportFormat>> = {
  "generic:customers": readable(importCustomer, ["name"]),
  "generic:services": readable(importService, ["name", "price"]),
  "generic:products": readable(importProduct, ["name", "price"]),
  "generic:packages": readable(importPackage, ["name", "price"]),
  "fresha:customers": readable(importCustomer, ["name"], {
    name: "Client",
    phoneNumber: "Mobile number",
    email: "Email",
    gender: "Gender",
  }),
  "fresha:appointments": readable(importAppointment, ["customer", "service", "start", "minutes"], {
    reference: "Appt. ref.",
    customer: "Client",
    service: "Service",
    start: "Scheduled date",
    minutes: "Duration (mins)",
    status: "Status",
    price: "Net sales",
  }),
  "tunai:customers": readable(importCustomer, ["name"], {
    name: "Member Name",
    phoneNumber: "Member Phone Number",
    email: "Email",
    birthday: "Birthday",
    gender: "Gender",
  }),
  "aoikumo:customers": readable(importCustomer, ["name"], {
    name: "Customer",
    phoneNumber: "Contact #1",
    email: "E-Mail",
    birthday: "Birth Date",
    reference: "Membership #",
  }),
  "ebteq:customers": readable(importCustomer, ["name"], {
    name: "Full Name",
    phoneNumber: "Phone Number",
    email: "Email",
    gender: "Gender",
    birthday: "Date of Birth",
  }),
};
