/*
 * Lets a person pick contacts and sends the picked ones to the import. The parent supplies the
 * contacts and the state of reading them; the selection and the progress of the import are kept
 * here. A finished import shows its toast and closes the dialog, even when some contacts failed,
 * since those are counted in the result.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Loader } from "../../../design-system/loader/Loader.tsx";
import { DrawerMobileContent } from "../../../design-system/overlays/DrawerMobileContent.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { useGlobalToasts } from "../../../shell/frame/useGlobalToasts.ts";
import { ContactList } from "./ContactList.tsx";
import { createContactsImportToast } from "./createContactsImportToast.ts";
import type { DeviceContact } from "./deviceContacts.ts";
import { PERMISSION_DENIED } from "./useDeviceContacts.ts";
import { useDeviceContactsImport } from "./useDeviceContactsImport.ts";

export interface PickContactsDialogProps {
  contacts: readonly DeviceContact[];
  isLoading: boolean;
  error: string | null;
  onRetry: () => void;
  onClose: () => void;
}

export function PickContactsDialog(props: PickContactsDialogProps) {
  const { contacts, isLoading, error, onRetry, onClose } = props;
  const { t } = useTranslation();
  const { addToast } = useGlobalToasts();
  const { importContacts } = useDeviceContactsImport();
  // Holds the contact objects themselves, because a contactId may be empty and could not tell two
  // contacts apart.
  const [selected, setSelected] = useState<ReadonlySet<DeviceContact>>(new Set());
  const [isImporting, setImporting] = useState(false);

  async function importSelected() {
    setImporting(true);
    try {
      // Filtering the list, instead of spreading the Set, sends the contacts in the order of the
      // list and not in that of the clicks.
      addToast(createContactsImportToast(await importContacts(contacts.filter((one) => selected.has(one)))));
      onClose();
    } catch {
      // Reached when importContacts throws, as it does without a business; a failed batch is
      // counted there and does not throw. The dialog stays open with its selection, so the person
      // can press again.
      addToast({
        toastId: createRandomId(),
        color: "danger",
        size: "small",
        title: t("ContactSaveFailed"),
      });
    } finally {
      setImporting(false);
    }
  }

  // The order of the checks matters. A refused permission comes before the general error because
  // it gets no retry button, and the empty list comes last because contacts are also empty during
  // loading and after a failure.
  function drawContent() {
    if (error === PERMISSION_DENIED) return <EmptyState>{t("ContactsPermissionDenied")}</EmptyState>;
    if (isLoading) {
      return <EmptyState actions={<Loader size="medium" />}>{t("LoadingContacts")}</EmptyState>;
    }
    if (error) {
      const retry = <Button onPress={onRetry}>{t("TryAgain")}</Button>;
      return <EmptyState actions={retry}>{t("ContactsNotRead")}</EmptyState>;
    }
    if (contacts.length === 0) return <EmptyState>{t("NoContactsFound")}</EmptyState>;
    return <ContactList contacts={contacts} selected={selected} onSelectionChange={setSelected} />;
  }

  return (
    <Overlay
      isOpen
      setOpen={onClose}
      header={t("SelectContactsToImport")}
      disableBodyScroll
      cancelAction={{ label: t("Cancel") }}
      doneAction={{
        label: t("ImportSelectedN", { count: selected.size }),
        isDisabled: selected.size === 0,
        isLoading: isImporting,
        onPress: () => void importSelected(),
      }}
    >
      <DrawerMobileContent>{drawContent()}</DrawerMobileContent>
    </Overlay>
  );
}
