/*
 * Draws a link that opens the tag management dialog and passes it the purpose and the callback
 * unchanged.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { LinkButton } from "../../../design-system/buttons/LinkButton.tsx";
import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";
import type { ManageTagsModalProps } from "./ManageTagsModal.tsx";

/**
 * Imported dynamically, so the dialog's code can be loaded apart from the field. The import above
 * is of a type only; importing a value from there would tie the two together again.
 */
const ManageTagsModal = loadDialog(async () => (await import("./ManageTagsModal.tsx")).ManageTagsModal);

export interface ManageTagsLinkProps extends Pick<ManageTagsModalProps, "purposeId" | "onTakenOff"> {
  isDisabled?: boolean | undefined;
}

/** Below a field that chooses tags. */
export function ManageTagsLink({ isDisabled, ...tags }: ManageTagsLinkProps) {
  const { t } = useTranslation();
  // The dialog is mounted only while this is true, so its own state begins anew with each opening.
  const [isManaging, setManaging] = useState(false);
  return (
    <>
      <LinkButton
        $size="small"
        $color="brand"
        $removePaddings
        isDisabled={isDisabled}
        onPress={() => setManaging(true)}
      >
        <em>{t("ManageTags")}</em>
      </LinkButton>
      {isManaging && <ManageTagsModal {...tags} isOpen setOpen={setManaging} />}
    </>
  );
}
