/*
 * Shows the colour field in its usual, optional, read and invalid states, then the picker panel
 * and a disabled area on their own. The first two fields and the panel keep their value in state,
 * while the others have a fixed one.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { ColorArea } from "./ColorArea.tsx";
import { ColorInput } from "./ColorInput.tsx";
import { ColorPickerPanel } from "./ColorPickerPanel.tsx";
import { parseColor } from "./parseColor.ts";

export function ColorInputs() {
  const say = useSay();
  const [value, setValue] = useState<string | null>("#8f82e7");
  // Null is no colour, so this field starts empty.
  const [second, setSecond] = useState<string | null>(null);
  return (
    <Stack style={{ maxWidth: 400 }}>
      <ColorInput label={say("Primary colour", "主色", "Warna utama")} value={value} onChange={setValue} />
      <ColorInput
        label={say("Secondary colour", "辅助色", "Warna kedua")}
        optional
        value={second}
        onChange={setSecond}
      />
      <ColorInput readMode value="#05A6A6" />
      <ColorInput isInvalid value="#05A6A6" />
    </Stack>
  );
}

export function Panel() {
  // parseColor can return null, which is why the panel is rendered only with a colour. The three
  // channels passed below belong to the hsb space that this text is written in.
  const [color, setColor] = useState(() => parseColor("hsba(219, 58%, 93%, 0.75)"));
  return (
    color && (
      <ColorPickerPanel
        xChannel="hue"
        yChannel="saturation"
        zChannel="brightness"
        color={color}
        setColor={setColor}
      />
    )
  );
}

export function DisabledArea() {
  return <ColorArea isDisabled defaultValue="#8f82e7" aria-label="Color" />;
}
