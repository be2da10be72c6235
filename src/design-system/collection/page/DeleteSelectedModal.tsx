import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { SolidButton } from "../../buttons/SolidButton.tsx";
import { Stack } from "../../layout/Stack.tsx";
import { TessaroConfirmProceedModal } from "../../overlays/TessaroConfirmProceedModal.tsx";
import { Text } from "../../typography/Text.tsx";

export interface DeleteSelectedModalProps {
  isOpen: boolean;
  setOpen(isOpen: boolean): void;
  /** What several records are called within a sentence. */
  field: string;
  /** Those of the selected records that have one. */
  names: readonly string[];
  /** Tells by itself how it went. */
  onDelete(): Promise<unknown>;
  /** Asks what else is to go with them. */
  children?: ReactNode;
}

/** Asks before the selected records of a list are deleted. */
export function DeleteSelectedModal(props: DeleteSelectedModalProps) {
  const { isOpen, setOpen, field, names, onDelete, children } = props;
  const { t } = useTranslation();
  return (
    <TessaroConfirmProceedModal
      visible={isOpen}
      header={t("DeleteFieldd", { field })}
      confirmActionButton={
        <SolidButton $color="danger" iconName="delete">
          {t("Delete")}
        </SolidButton>
      }
      onProceed={() => onDelete().finally(() => setOpen(false))}
      onDismiss={() => setOpen(false)}
    >
      <Stack $size="S_200">
        <Text>{t("ConfirmDeletingWithIdsDesc", { field, ids: names.join(", ") })}</Text>
        {children}
      </Stack>
    </TessaroConfirmProceedModal>
  );
}
