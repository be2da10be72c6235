/*
 * Shows the switch off and on, first in use and then out of use. An `aria-label` names each one,
 * as the switch draws no words.
 */
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { ToggleButton } from "./ToggleButton.tsx";

export function Switches() {
  const say = useSay();
  const label = say("Online booking", "在线预约", "Tempahan dalam talian");
  return (
    <Stack $direction="horizontal">
      <ToggleButton aria-label={label} />
      <ToggleButton aria-label={label} defaultSelected />
      <ToggleButton aria-label={label} isDisabled />
      <ToggleButton aria-label={label} isDisabled defaultSelected />
    </Stack>
  );
}
