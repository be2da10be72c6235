/*
 * Shows a text area in its states, one below the other: editable, optional with help, in error, in
 * read mode and disabled. The editable one and the one in error share a value, so typing in the
 * first changes both, while the last two keep the original note.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { TextAreaField } from "./TextAreaField.tsx";

export function TextAreas() {
  const say = useSay();
  const label = say("Notes", "备注", "Nota");
  const note = say(
    "Likes tea.\nAllergic to nuts.",
    "喜欢喝茶。\n对坚果过敏。",
    "Suka teh.\nAlah kepada kacang.",
  );
  // The note is only the starting value; a different text from `say` on a later render does not
  // replace what was typed.
  const [value, setValue] = useState(note);
  return (
    <Stack style={{ maxWidth: 400 }}>
      <TextAreaField label={label} value={value} onChange={setValue} rows={3} />
      <TextAreaField
        label={label}
        optional
        placeholder={say(
          "What should colleagues know?",
          "同事需要知道什么？",
          "Apa yang rakan sekerja perlu tahu?",
        )}
        description={say("Customers do not see this.", "顾客看不到。", "Pelanggan tidak melihatnya.")}
      />
      <TextAreaField label={label} value={value} errorMessage={say("Too long", "太长", "Terlalu panjang")} />
      <TextAreaField label={label} value={note} readMode />
      <TextAreaField label={label} value={note} isDisabled />
    </Stack>
  );
}
