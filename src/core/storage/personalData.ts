// What on this device is the signed-in person's, and goes with them. Theme, language, printers and layouts
// belong to the device and stay.
import type { StateStorage } from "zustand/middleware";
import { persistStorage } from "./persistStorage.ts";
import { SERVER_COPY_KEY } from "./SERVER_COPY_KEY.ts";
import { STARTED_IMPORTS_KEY } from "./STARTED_IMPORTS_KEY.ts";
import { removeStoredKeys, rewriteStoredItems } from "./storedItems.ts";

/** Records that go whole, by the beginning of their keys. */
const PERSONAL_RECORDS = [
  SERVER_COPY_KEY,
  STARTED_IMPORTS_KEY,
  "session-data",
  "app-persistent-store",
  "ai-assistant-store",
  "zentrik-error-context",
  "orvella-device-prefs",
  "tessaro-teamMember-details",
  // Earlier versions kept the last quotation here, and who had opened it.
  "tessaro-quotation-details",
  "tessaro-reports-packages",
  // How far a sign-up has come, with the e-mail.
  "signup-",
  // The identity client's tokens, which it leaves behind when it fails.
  "CognitoIdentityServiceProvider",
];

const LIST_SEARCH = ["ec_filterText", "ec_filterQuery", "ec_isFilterOpen", "cv_activeViewId"];

/** Stores that lose these fields of their state and keep the rest, by the beginning of their keys. */
const PERSONAL_FIELDS: Record<string, string[]> = {
  "tessaro-table-": LIST_SEARCH,
  "tessaro-invoice-persistent-store": LIST_SEARCH,
  "analytics-comms-persistent-store": ["filters"],
  "tessaro-appointments-persistent-store": [
    "branchSpecificFilters",
    "branchSpecificSelectedDayViewMemberIds",
  ],
};

let signOuts = 0;

/** For a store that is named above: an answer that reaches it after the sign-out writes nothing back. */
export function createPersonalStorage(): StateStorage {
  const signOutsBefore = signOuts;
  return {
    ...persistStorage,
    setItem: (key, text) => (signOuts === signOutsBefore ? persistStorage.setItem(key, text) : undefined),
  };
}

export function closePersonalStorage(): void {
  signOuts += 1;
}

export async function removePersonalData(): Promise<void> {
  await removeStoredKeys(...PERSONAL_RECORDS);
  for (const [start, fields] of Object.entries(PERSONAL_FIELDS)) {
    await rewriteStoredItems(start, (text) => withoutFields(text, fields));
  }
}

/** A record that cannot be read is emptied. */
function withoutFields(text: string, fields: string[]): string {
  try {
    const record = JSON.parse(text);
    for (const field of fields) delete record.state[field];
    return JSON.stringify(record);
  } catch {
    return "null";
  }
}
