/*
 * Deletes a tag after a question with two answers: the tag alone, or the tag together with its
 * place on the records that carry it. Both buttons lead to `remove`, which passes the choice to
 * `useTag`, reports the wider deletion to the caller and then closes. The parent opens the dialog
 * by mounting it and takes it away in `onClose`, so there is no open flag here.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { FooterButtonsGroup } from "../../../design-system/overlays/FooterButtonsGroup.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useTag } from "../../records/useTag.ts";

export interface DeleteTagModalProps {
  tagId: string;
  name: string;
  /** The records that carried it have lost it as well. */
  onTakenOff?: ((tagId: string) => void) | undefined;
  /**
   * Also handed to the overlay as its `setOpen`, so it has to cope with being given a flag.
   */
  onClose: () => void;
}

/** Asks whether the records that carry the tag are to lose it as well. */
export function DeleteTagModal({ tagId, name, onTakenOff, onClose }: DeleteTagModalProps) {
  const { t } = useTranslation();
  const { removeSingleTag } = useTag();
  // Says which deletion is under way, not merely that one is: its button shows the loader while
  // the other one and Cancel are disabled. Undefined means idle.
  const [running, setRunning] = useState<"tag" | "everywhere">();
  const [failure, setFailure] = useState<unknown>();

  async function remove(from: "tag" | "everywhere") {
    setRunning(from);
    setFailure(undefined);
    try {
      await removeSingleTag(tagId, from === "everywhere");
      // Only after the wider deletion has succeeded. If just the tag goes, records keep their copy
      // of it, and a form must not drop it.
      if (from === "everywhere") onTakenOff?.(tagId);
      onClose();
    } catch (reason) {
      setFailure(reason);
      // Reset here and not in a `finally`, since success ends with closing. After a failure the
      // buttons have to work again.
      setRunning(undefined);
    }
  }

  return (
    <Overlay
      isOpen
      setOpen={onClose}
      header={t("DeleteTag")}
      footer={
        <FooterButtonsGroup>
          <Button isDisabled={running !== undefined} onPress={onClose}>
            {t("Cancel")}
          </Button>
          <SolidButton
            isDisabled={running === "everywhere"}
            $isLoading={running === "tag"}
            onPress={() => void remove("tag")}
          >
            {t("DeleteTagOnly")}
          </SolidButton>
          <SolidButton
            $color="danger"
            isDisabled={running === "tag"}
            $isLoading={running === "everywhere"}
            onPress={() => void remove("everywhere")}
          >
            {t("DeleteAndRemoveFromAll")}
          </SolidButton>
        </FooterButtonsGroup>
      }
    >
      <MobilePaddingDialog>
        <Stack>
          <Text>{t("DeleteTagConfirmMessage", { tagName: name })}</Text>
          <Text $preset="h5">{t("RemoveFromAllItemsQuestion")}</Text>
          <FailureBanner failure={failure} />
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}
