import { useEffect, useState } from "react";

export type PhoneNumbers = typeof import("./phoneNumbers.ts");

let loaded: PhoneNumbers | undefined;

/** What is known of phone numbers, once it is loaded. */
export function usePhoneNumbers() {
  const [phoneNumbers, setPhoneNumbers] = useState(loaded);
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => {
    if (loaded) return;
    import("./phoneNumbers.ts").then(
      (module) => {
        loaded = module;
        setPhoneNumbers(module);
      },
      () => setFailed(true),
    );
  }, []);
  return { phoneNumbers, hasFailed };
}
