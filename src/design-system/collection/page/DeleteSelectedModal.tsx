/*
 * Puts a confirmation between the selection and its deletion, and hands the records to the page's
 * `deleteItems` once the person agrees. The dialog keeps no state: its parent holds whether it is
 * open, and `page` brings the selection and its names. The deletion runs through
 * `page.onDeleteSelectedItems`, and the dialog closes when that settles or when it is dismissed.
 */
import { useTranslation } from "react-i18next";
import { SolidButton } from "../../buttons/SolidButton.tsx";
import { Stack } from "../../layout/Stack.tsx";
import { TessaroConfirmProceedModal } from "../../overlays/TessaroConfirmProceedModal.tsx";
import { Text } from "../../typography/Text.tsx";
import type { CollectionPageProps, Deletion } from "./CollectionPageProps.ts";

export interface DeleteSelectedModalProps<Item extends object>
  extends Pick<CollectionPageProps<Item>, "page" | "names"> {
  deletion: Deletion<Item>;
  isOpen: boolean;
  setOpen(isOpen: boolean): void;
}

/** Asks before the selected records of a list are deleted. */
export function DeleteSelectedModal<Item extends object>(props: DeleteSelectedModalProps<Item>) {
  const { page, names, deletion, isOpen, setOpen } = props;
  const { selectedNames = page.selectedItemNames } = deletion;
  const { t } = useTranslation();
  // Serves both ways out, so `onClosed` runs after a dismissal and also after a deletion, whether
  // it succeeded or failed.
  const close = () => {
    setOpen(false);
    deletion.onClosed?.();
  };
  const deleteSelected = page.onDeleteSelectedItems(async (items) => {
    try {
      await deletion.deleteItems(items);
    } catch (failure) {
      // Some may be gone, and the list has to tell which.
      void page.list.refetch();
      // Without this the promise would resolve, and `onDeleteSelectedItems` would take a failed
      // deletion for a finished one.
      throw failure;
    }
  });
  return (
    <TessaroConfirmProceedModal
      visible={isOpen}
      header={t("DeleteFieldd", { field: names.many })}
      confirmActionButton={
        <SolidButton $color="danger" iconName="delete">
          {t("Delete")}
        </SolidButton>
      }
      onProceed={() => deleteSelected().finally(close)}
      onDismiss={close}
    >
      <Stack $size="S_200">
        <Text>{t("ConfirmDeletingWithIdsDesc", { field: names.many, ids: selectedNames.join(", ") })}</Text>
        {deletion.question}
      </Stack>
    </TessaroConfirmProceedModal>
  );
}
