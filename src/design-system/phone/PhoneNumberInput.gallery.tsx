/*
 * Shows the phone number input in four states: with a number that can be changed, stacked and
 * starting with Singapore, with an error, and disabled.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { PhoneNumberInput } from "./PhoneNumberInput.tsx";

export function Numbers() {
  const say = useSay();
  // Only the first field has an owner that stores what it reports.
  const [number, setNumber] = useState<string | null | undefined>("+60123456789");
  return (
    <Stack style={{ maxWidth: 480 }}>
      <PhoneNumberInput value={number} onChange={setNumber} />
      <PhoneNumberInput $isMobile optional defaultCountryCode="SG" />
      <PhoneNumberInput
        value="+60387654321"
        errorMessage={say(
          "Another customer has this number.",
          "此号码已属于另一位顾客。",
          "Pelanggan lain menggunakan nombor ini.",
        )}
      />
      <PhoneNumberInput value="+447400123456" isDisabled />
    </Stack>
  );
}
