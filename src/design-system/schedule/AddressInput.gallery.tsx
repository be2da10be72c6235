/*
 * Shows the address input in two states: one filled, which keeps its edits in state and offers the
 * copy button, and one empty and invalid, which drops its edits and shows an error message given
 * in three languages.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { AddressInput } from "./AddressInput.tsx";

export function Addresses() {
  const say = useSay();
  const [value, setValue] = useState({
    address1: "12 Jalan Telawi 3",
    address2: "",
    postalCode: "59100",
    city: "Kuala Lumpur",
    province: "Wilayah Persekutuan",
    country: "Malaysia",
  });
  return (
    <Stack $size="S_500" style={{ maxWidth: 560 }}>
      <AddressInput value={value} onChange={(next) => setValue({ ...value, ...next })} showCopyButton />
      <AddressInput
        value={{}}
        onChange={() => {}}
        isInvalid
        errorMessage={say("Enter the street.", "请输入街道地址。", "Masukkan nama jalan.")}
      />
    </Stack>
  );
}
