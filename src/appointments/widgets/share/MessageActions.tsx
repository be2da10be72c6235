/*
 * Draws the copy and WhatsApp buttons below a message to a customer. Both work on the `share`
 * object that the caller also hands to the composer, so they follow the template, number and text
 * chosen there. The copy function comes from the caller too, because the toasts it raises are
 * drawn in the body of the dialog and not in this footer.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { FooterButtonsGroup } from "../../../design-system/overlays/FooterButtonsGroup.tsx";
import { formatHtmlToWhatsapp } from "../../records/formatHtmlToWhatsapp.ts";
import type { useTessaroShare } from "../../records/useTessaroShare.ts";
import type { useCopyToasts } from "./useCopyToasts.tsx";

export interface MessageActionsProps extends Pick<ReturnType<typeof useCopyToasts>, "copy"> {
  share: ReturnType<typeof useTessaroShare>;
  /** Of the record that the message tells of. An older copy may name another time. */
  isReading?: boolean;
}

/** The foot of a dialog that holds a `MessageComposer`. */
export function MessageActions({ share, isReading = false, copy }: MessageActionsProps) {
  const { t } = useTranslation();
  // The clipboard gets the WhatsApp form of the message, not the editor's HTML. The test for
  // emptiness below also runs on this converted text, so markup that converts to nothing disables
  // the copy button as well.
  const text = formatHtmlToWhatsapp(share.message);
  return (
    <FooterButtonsGroup>
      <Button
        iconName="copy"
        $isLoading={isReading}
        isDisabled={text === ""}
        onPress={() => void copy(text, { title: t("MessageCopied") })}
      >
        {t("Copy")}
      </Button>
      <SolidButton
        $color="brand"
        iconName="whatsapp"
        $isLoading={isReading || share.isReadingGuest}
        isDisabled={!share.canBeReached}
        onPress={share.onWhatsappShare}
      >
        {t("WhatsApp")}
      </SolidButton>
    </FooterButtonsGroup>
  );
}
