import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { CustomerNotesList } from "./CustomerNotesList.tsx";
import { NoteComposer } from "./NoteComposer.tsx";

export function NotesTab() {
  return (
    <Stack>
      <NoteComposer />
      <CustomerNotesList />
    </Stack>
  );
}
