/*
 * Shows the checkbox controlled, with a description, indeterminate, disabled, invalid and without
 * a label.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { Checkbox } from "./Checkbox.tsx";

export function Checkboxes() {
  const say = useSay();
  // Belongs to the first checkbox, which starts selected and follows this state.
  const [isSelected, setSelected] = useState(true);
  // A fixed isSelected without onChange keeps a checkbox as it is when pressed. The last one has
  // neither words nor a label and is named "checkbox".
  return (
    <Stack>
      <Checkbox isSelected={isSelected} onChange={setSelected}>
        {say("Send a reminder", "发送提醒", "Hantar peringatan")}
      </Checkbox>
      <Checkbox
        description={say(
          "Customers see this on their booking page.",
          "顾客会在预约页面看到。",
          "Pelanggan melihatnya di halaman tempahan.",
        )}
      >
        {say("Show the price", "显示价格", "Tunjukkan harga")}
      </Checkbox>
      <Checkbox isIndeterminate isSelected>
        {say("All staff", "全部员工", "Semua kakitangan")}
      </Checkbox>
      <Checkbox isDisabled isSelected>
        {say("Bangsar branch", "孟沙分店", "Cawangan Bangsar")}
      </Checkbox>
      <Checkbox isInvalid>{say("I accept the terms", "我接受条款", "Saya menerima terma")}</Checkbox>
      <Checkbox />
    </Stack>
  );
}
