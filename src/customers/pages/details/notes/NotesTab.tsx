/*
 * Puts the composer for new notes above the list of existing ones; until the records are loaded,
 * the composer gets undefined ids.
 */
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { NoteComposer } from "../../../widgets/notes/NoteComposer.tsx";
import { useCustomerDetails } from "../useCustomerDetails.ts";
import { CustomerNotesList } from "./CustomerNotesList.tsx";

export function NotesTab() {
  const { business, customer } = useCustomerDetails();
  return (
    <Stack>
      <NoteComposer businessId={business?.businessId} customerId={customer?.customerId} />
      <CustomerNotesList />
    </Stack>
  );
}
