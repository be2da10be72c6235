/*
 * Keeps the contacts that were read while the picking dialog comes and goes. The inner dialog is
 * mounted only while open, so its selection starts empty each time, whereas the contacts outlive a
 * closing.
 */
import { useEffect, useState } from "react";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import type { DeviceContact } from "./deviceContacts.ts";
import { PickContactsDialog } from "./PickContactsDialog.tsx";
import { useDeviceContacts } from "./useDeviceContacts.ts";

export interface DeviceContactsImportDialogProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}

/** Makes customers out of contacts of the phone. These are read once, unless that fails. */
export function DeviceContactsImportDialog({ isOpen, setOpen }: DeviceContactsImportDialogProps) {
  const { getContacts, isLoading, error } = useDeviceContacts();
  const [contacts, setContacts] = useState<DeviceContact[]>([]);
  const read = useStableCallback(async () => setContacts(await getContacts()));
  // A failed read also yields an empty list, so the next opening tries again. As a boolean it
  // stays true after an empty result, which keeps the effect from reading in a loop.
  const isMissing = contacts.length === 0;
  useEffect(() => {
    if (isOpen && isMissing) void read();
  }, [isOpen, isMissing, read]);

  return (
    isOpen && (
      <PickContactsDialog
        contacts={contacts}
        isLoading={isLoading}
        error={error}
        onRetry={() => void read()}
        onClose={() => setOpen(false)}
      />
    )
  );
}
