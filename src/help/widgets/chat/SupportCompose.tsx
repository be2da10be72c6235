import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { TextAreaField } from "../../../design-system/fields/TextAreaField.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import {
  buildComposeMessage,
  buildWhatsappSupportLink,
  SUPPORT_COMPOSE_KINDS,
  SUPPORT_SLA,
  type SupportKind,
} from "../../records/supportMessages.ts";
import styles from "./chat.module.css";

export interface SupportComposeProps {
  kind: SupportKind;
  onBack: () => void;
  conversationTail?: string | undefined;
  /** What the person has made of the message so far. */
  written: string | undefined;
  onWrite: (text: string | undefined) => void;
}

const PROMISES = {
  bugReplyMinutes: SUPPORT_SLA.bug.replyMinutes,
  bugFixHours: SUPPORT_SLA.bug.fixHours,
  featureReplyDays: SUPPORT_SLA.feature.replyBusinessDays,
  supportReplyHours: SUPPORT_SLA.support.replyHours,
};

/** A message to the support, which the person completes and WhatsApp sends. */
export function SupportCompose(props: SupportComposeProps) {
  const { kind, onBack, conversationTail, written, onWrite } = props;
  const { t } = useTranslation();
  const businessName = useAppContext().business?.name;
  const [beginning] = useState(() =>
    buildComposeMessage(t, { kind, pageUrl: location.href, businessName, conversationTail }),
  );
  const message = written ?? beginning;
  const [isSent, setSent] = useState(false);
  const { emoji, title, banner, toastId } = SUPPORT_COMPOSE_KINDS[kind];
  const name = t(title);

  function write(text: string) {
    onWrite(text);
    setSent(false);
  }

  function send() {
    window.open(buildWhatsappSupportLink(message.trim()), "_blank", "noopener,noreferrer");
    setSent(true);
  }

  function goBack() {
    // The next message begins anew.
    if (isSent) onWrite(undefined);
    onBack();
  }

  return (
    <div className={styles.compose}>
      <div className={styles.head}>
        <IconButton iconName="chevronLeft" extraTouchPadding aria-label={t("Back")} onPress={goBack} />
        <Text $preset="h5">{`${emoji} ${name}`}</Text>
      </div>
      <div className={styles.letter}>
        <Toast toastId={toastId} variant="banner" color="information" iconName="info" hideClose>
          {t(banner, PROMISES)}
        </Toast>
        <TextAreaField label={name} rows={12} value={message} onChange={write} />
      </div>
      <SolidButton
        className={styles.send}
        iconName="whatsapp"
        isDisabled={message.trim() === ""}
        onPress={send}
      >
        {t("Send")}
      </SolidButton>
    </div>
  );
}
