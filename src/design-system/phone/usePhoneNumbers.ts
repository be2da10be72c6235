import { useLateModule } from "../behaviour/useLateModule.ts";

export type PhoneNumbers = typeof import("./phoneNumbers.ts");

let loaded: PhoneNumbers | undefined;

async function load() {
  loaded = await import("./phoneNumbers.ts");
  return loaded;
}

/** What is known of phone numbers, once it is loaded. */
export function usePhoneNumbers() {
  const { module, ...reading } = useLateModule(load);
  return { phoneNumbers: loaded ?? module, ...reading };
}
