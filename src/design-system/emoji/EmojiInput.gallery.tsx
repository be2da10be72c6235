/*
 * Shows the emoji field side by side in four forms: filled, optional and empty, disabled, and
 * opened by a button handed in.
 */
import { useState } from "react";
import { Button } from "../buttons/Button.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { EmojiInput } from "./EmojiInput.tsx";

export function Emojis() {
  const say = useSay();
  const [emoji, setEmoji] = useState("💇");
  // Shared by the optional field and the one with its own `trigger`. That trigger shows a fixed
  // text, so an emoji taken there becomes visible in the optional field.
  const [second, setSecond] = useState("");
  return (
    <Stack $direction="horizontal">
      <EmojiInput
        label={say("Category icon", "类别图标", "Ikon kategori")}
        description={say("Shown in lists", "显示在列表中", "Ditunjukkan dalam senarai")}
        value={emoji}
        onChange={setEmoji}
      />
      <EmojiInput label={say("Icon", "图标", "Ikon")} optional value={second} onChange={setSecond} />
      <EmojiInput isDisabled label={say("Icon", "图标", "Ikon")} value="💅" />
      <EmojiInput
        value={second}
        onChange={setSecond}
        trigger={<Button>{say("Icon", "图标", "Ikon")}</Button>}
      />
    </Stack>
  );
}
