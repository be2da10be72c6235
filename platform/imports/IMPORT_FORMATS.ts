// Which files can be read here, and in which of their columns stands what.
import type { ImportDesk, ReadValue } from "./ImportDesk.ts";
import { type AppointmentField, importAppointment } from "./importAppointment.ts";
import {
  importPackage,
  importProduct,
  importService,
  type PackageField,
  type ProductField,
  type ServiceField,
} from "./importCatalogueItem.ts";
import { type CustomerField, importCustomer } from "./importCustomer.ts";

/** What a kind of records is made of. */
interface ImportKind<Field extends string> {
  importRow(desk: ImportDesk, read: ReadValue<Field>): void;
  /** Without these fields no row makes sense. */
  required: readonly Field[];
  /** The text keys of the titles that each field's column has on the page and in exported lists. */
  titles: Record<Field, string | string[]>;
  /** What is said of every file before it is imported. */
  warning?: string;
}

interface ImportColumn {
  field: string;
  /** As the example file has it. */
  name: string;
  titleKeys: string[];
}

export interface ImportFormat {
  columns: readonly ImportColumn[];
  required: readonly string[];
  warning?: string;
  importRow(desk: ImportDesk, read: ReadValue<string>): void;
}

/** Without names the columns are called as the fields are; with them, the system tells no others. */
function readable<Field extends string>(
  { titles, ...kind }: ImportKind<Field>,
  names?: Partial<Record<Field, string>>,
): ImportFormat {
  const fields = Object.keys(titles) as Field[];
  const columns = fields.flatMap((field) => {
    const name = names ? names[field] : field;
    return name === undefined ? [] : { field, name, titleKeys: [titles[field]].flat() };
  });
  return { ...kind, columns };
}

const ITEM_TITLES = {
  reference: "Reference",
  name: "Name",
  description: "Description",
  status: "Status",
  price: "Price",
  tags: "Tags",
};

const CUSTOMERS: ImportKind<CustomerField> = {
  importRow: importCustomer,
  required: ["name"],
  titles: {
    reference: "Reference",
    name: ["Name", "PersonName"],
    email: "Email",
    phoneNumber: "PhoneNumber",
    birthday: "Birthday",
    gender: "Gender",
    balance: "Balance",
    credit: "Credit",
    rewardPts: "RewardPts",
    tags: "Tags",
  },
};

const SERVICES: ImportKind<ServiceField> = {
  importRow: importService,
  required: ["name", "price"],
  titles: { ...ITEM_TITLES, slotsPerBooking: "SlotsPerBooking", durationInMins: "DurationInMins" },
};

const PRODUCTS: ImportKind<ProductField> = {
  importRow: importProduct,
  required: ["name", "price"],
  titles: {
    ...ITEM_TITLES,
    productBrand: "Brand",
    productCategory: "Category",
    description2: "Description2",
    stk_totalAmount: "LiveCount",
  },
};

const PACKAGES: ImportKind<PackageField> = {
  importRow: importPackage,
  required: ["name", "price"],
  titles: ITEM_TITLES,
  warning: "Packages arrive without contents, and cannot be sold until somebody has added them",
};

const APPOINTMENTS: ImportKind<AppointmentField> = {
  importRow: importAppointment,
  required: ["customer", "service", "start", "minutes"],
  titles: {
    reference: "Reference",
    customer: "Customer",
    service: "Service",
    start: "Date",
    minutes: "DurationInMins",
    status: "Status",
    price: "Total",
  },
};

/** By the system that a file comes from and the kind of its records. */
export const IMPORT_FORMATS: Partial<Record<string, ImportFormat>> = {
  "generic:customers": readable(CUSTOMERS),
  "generic:services": readable(SERVICES),
  "generic:products": readable(PRODUCTS),
  "generic:packages": readable(PACKAGES),
  "fresha:customers": readable(CUSTOMERS, {
    name: "Client",
    phoneNumber: "Mobile number",
    email: "Email",
    gender: "Gender",
  }),
  "fresha:appointments": readable(APPOINTMENTS, {
    reference: "Appt. ref.",
    customer: "Client",
    service: "Service",
    start: "Scheduled date",
    minutes: "Duration (mins)",
    status: "Status",
    price: "Net sales",
  }),
  "tunai:customers": readable(CUSTOMERS, {
    name: "Member Name",
    phoneNumber: "Member Phone Number",
    email: "Email",
    birthday: "Birthday",
    gender: "Gender",
  }),
  "aoikumo:customers": readable(CUSTOMERS, {
    name: "Customer",
    phoneNumber: "Contact #1",
    email: "E-Mail",
    birthday: "Birth Date",
    reference: "Membership #",
  }),
  "ebteq:customers": readable(CUSTOMERS, {
    name: "Full Name",
    phoneNumber: "Phone Number",
    email: "Email",
    gender: "Gender",
    birthday: "Date of Birth",
  }),
};
