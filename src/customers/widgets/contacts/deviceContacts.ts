// The address book of the device, which only the phone shell can open.
import { callShell } from "../../../core/device/shellPlugins.ts";

export interface ContactBirthday {
  day: number;
  /** From 1. */
  month: number;
  year: number;
}

/**
 * A contact as the rest of the import uses it: the name is never empty, and both lists hold only
 * non-empty texts but may themselves be empty.
 */
export interface DeviceContact {
  /** Empty when the device gives none. */
  contactId: string;
  displayName: string;
  phoneNumbers: string[];
  emails: string[];
  birthday?: ContactBirthday;
}

export interface NewDeviceContact {
  displayName: string;
  phoneNumber?: string;
  email?: string;
  birthday?: ContactBirthday;
  organizationName?: string;
}

/**
 * What the plugin may answer. Fields can be absent or null, so readDeviceContacts has to settle
 * each of them before a DeviceContact leaves this module.
 */
interface ShellContact {
  contactId?: string;
  name?: { display?: string | null };
  phones?: { number?: string | null }[];
  emails?: { address?: string | null }[];
  birthday?: { [Part in keyof ContactBirthday]?: number | null } | null;
}

const PLUGIN = "Contacts";

/** Asks the person, who may also open some of the contacts only. */
export async function askForContacts(): Promise<boolean> {
  const { contacts } = await callShell<{ contacts: string }>(PLUGIN, "requestPermissions");
  // "limited" means that the person opened only some contacts, which is enough to go on. Any other
  // answer counts as a no.
  return contacts === "granted" || contacts === "limited";
}

/** Those that have a name. */
export async function readDeviceContacts(): Promise<DeviceContact[]> {
  // Names the parts wanted of each contact.
  const projection = { name: true, phones: true, emails: true, birthday: true };
  const { contacts } = await callShell<{ contacts: ShellContact[] }>(PLUGIN, "getContacts", { projection });
  // flatMap filters and converts in one pass, because an empty array adds nothing. A contact
  // without a name disappears, and phones of null and "012" become just ["012"]. A birthday of day
  // 7 and month 11 gets the year 2000, while a missing one leaves the key out.
  return contacts.flatMap(({ contactId = "", name, phones = [], emails = [], birthday }) =>
    name?.display
      ? {
          contactId,
          displayName: name.display,
          phoneNumbers: phones.flatMap(({ number }) => number || []),
          emails: emails.flatMap(({ address }) => address || []),
          ...(birthday && { birthday: completeBirthday(birthday) }),
        }
      : [],
  );
}

/** Many people are known by their day alone. */
const completeBirthday = ({ day, month, year }: NonNullable<ShellContact["birthday"]>): ContactBirthday => ({
  day: day ?? 1,
  month: month ?? 1,
  year: year ?? 2000,
});

export async function writeDeviceContact(contact: NewDeviceContact): Promise<void> {
  const { displayName, phoneNumber, email, birthday, organizationName } = contact;
  // The first word is the given name and the rest the family name: "Ann Mei Lee" gives "Ann" and
  // "Mei Lee". A single word leaves the family name empty.
  const [given = "", ...family] = displayName.split(" ");
  await callShell(PLUGIN, "createContact", {
    contact: {
      name: { given, family: family.join(" ") },
      ...(phoneNumber && { phones: [{ type: "mobile", number: phoneNumber }] }),
      ...(email && { emails: [{ type: "home", address: email }] }),
      ...(birthday && { birthday }),
      ...(organizationName && { organization: { company: organizationName } }),
    },
  });
}
