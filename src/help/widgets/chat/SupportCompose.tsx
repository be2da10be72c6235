/*
 * Lets a person finish a prepared message and hands it to WhatsApp in a new tab. The text comes
 * from the letters store as soon as it has an entry for this kind, and from the prepared beginning
 * until then. Typing and sending both write that entry, so the text and its sent mark outlast this
 * component. An edit takes the mark away again.
 */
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
import { useSupportLetters } from "../../records/useSupportLetters.ts";
import styles from "./chat.module.css";

export interface SupportComposeProps {
  kind: SupportKind;
  onBack: () => void;
  /**
   * It goes only into the prepared beginning, so a letter that is already in the store is shown
   * without it.
   */
  conversationTail?: string | undefined;
}

/**
 * The same values go to the banner of every kind, and each text picks those it names.
 */
const PROMISES = {
  bugReplyMinutes: SUPPORT_SLA.bug.replyMinutes,
  bugFixHours: SUPPORT_SLA.bug.fixHours,
  featureReplyDays: SUPPORT_SLA.feature.replyBusinessDays,
  supportReplyHours: SUPPORT_SLA.support.replyHours,
};

/** A message to the support, which the person completes and WhatsApp sends. */
export function SupportCompose({ kind, onBack, conversationTail }: SupportComposeProps) {
  const { t } = useTranslation();
  const businessName = useAppContext().business?.name;
  // Built once, when the component is mounted. Otherwise a change of language or business name
  // would rewrite a text that the person is reading and has not yet edited.
  const [beginning] = useState(() =>
    buildComposeMessage(t, { kind, pageUrl: location.href, businessName, conversationTail }),
  );
  const { text, isSent } = useSupportLetters((letters) => letters[kind]) ?? {
    text: beginning,
    isSent: false,
  };
  const { emoji, title, banner, toastId } = SUPPORT_COMPOSE_KINDS[kind];
  const name = t(title);

  function send() {
    // The link gets the trimmed text, while the field and the store keep it as it was typed.
    window.open(buildWhatsappSupportLink(text.trim()), "_blank", "noopener,noreferrer");
    // For a letter that was sent without an edit, this is what first puts its beginning into the
    // store.
    useSupportLetters.setState({ [kind]: { text, isSent: true } });
  }

  return (
    <div className={styles.compose}>
      <div className={styles.head}>
        <IconButton iconName="chevronLeft" extraTouchPadding aria-label={t("Back")} onPress={onBack} />
        <Text $preset="h5">{`${emoji} ${name}`}</Text>
      </div>
      <div className={styles.letter}>
        <div role="status">
          <Toast
            toastId={toastId}
            variant="banner"
            color={isSent ? "success" : "information"}
            iconName={isSent ? "successful" : "info"}
            hideClose
          >
            {isSent ? t("SupportLetterInWhatsapp") : t(banner, PROMISES)}
          </Toast>
        </div>
        <TextAreaField
          label={name}
          rows={12}
          value={text}
          onChange={(typed) => useSupportLetters.setState({ [kind]: { text: typed, isSent: false } })}
        />
      </div>
      <SolidButton className={styles.send} iconName="whatsapp" isDisabled={text.trim() === ""} onPress={send}>
        {t(isSent ? "OpenWhatsappAgain" : "Send")}
      </SolidButton>
    </div>
  );
}
