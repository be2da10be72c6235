/*
 * Shows three sliders that share a label, a range of 40 to 260 and a start at 150: one with a px
 * format and a description, one with an error, and one out of use.
 */
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { Slider } from "./Slider.tsx";

export function Sliders() {
  const say = useSay();
  const label = say("Column width", "列宽", "Lebar lajur");
  const size = { label, minValue: 40, maxValue: 260, defaultValue: 150, showValue: true };
  return (
    <Stack style={{ maxWidth: 400 }}>
      <Slider
        {...size}
        formatValue={(value) => `${value}px`}
        description={say(
          "How much of a day fits in.",
          "决定一天显示多少内容。",
          "Menentukan berapa banyak hari yang muat.",
        )}
      />
      <Slider {...size} errorMessage={say("Too narrow", "太窄", "Terlalu sempit")} />
      <Slider {...size} isDisabled />
    </Stack>
  );
}
