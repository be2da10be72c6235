/*
 * Draws one sent message: a head with the time of its last change, the content, and a button to
 * the booking if the message has one. The content travels through formatMessageContent into
 * TextContext, which takes it as markup.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { CustomerMessage } from "../../../../contracts/records/CustomerMessage.ts";
import { buildAppointmentDetailsLink } from "../../../core/addresses/appointmentLinks.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { TextContext } from "../../../design-system/typography/TextContext.tsx";
import { formatMessageContent } from "./formatMessageContent.ts";
import styles from "./messages.module.css";

/** A message that the services sent to a customer. */
export function CustomerMessageItem({ message }: { message: CustomerMessage }) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const navigate = useNavigate();
  // Without a bookingId there is no button, as there would be nowhere to go.
  const { content, updatedAt, bookingId } = message;
  // The content must not skip formatMessageContent: that escapes the signs of HTML before it adds
  // tags of its own, so a "<" in a message stays a "<" on the screen. The void before navigate
  // drops the promise that it may return.
  return (
    <div className={styles.message}>
      <div className={styles.head}>
        <Text $preset="h5">Orvella</Text>
        <Text $preset="pSmall" $colorTheme="subtle">
          {formatTime({ timestamp: updatedAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME })}
        </Text>
        <Icon iconName="whatsapp" size="small" />
      </div>
      <TextContext className={styles.content} markup={formatMessageContent(content)} />
      {bookingId && (
        <Button $size="small" onPress={() => void navigate(buildAppointmentDetailsLink({ id: bookingId }))}>
          {t("goToBooking")}
        </Button>
      )}
    </div>
  );
}
