/*
 * Asks whether the customer should be notified of a new or edited booking, and passes the answer
 * to the caller through `TwoAnswersDialog`.
 */
import { useTranslation } from "react-i18next";
import { Text } from "../../../design-system/typography/Text.tsx";
import { type QuestionProps, TwoAnswersDialog } from "./TwoAnswersDialog.tsx";

/**
 * Closing the dialog gives neither value, so it must not be read as "nonotify".
 */
export type NotifyAnswer = "nonotify" | "notify";

export interface NotifyCustomerModalProps extends QuestionProps<NotifyAnswer> {
  /** The booking is a new one. */
  create: boolean;
}

export function NotifyCustomerModal({ create, ...question }: NotifyCustomerModalProps) {
  const { t } = useTranslation();
  return (
    <TwoAnswersDialog
      {...question}
      header={t("NotifyCustomer")}
      no={{ answer: "nonotify", label: t("NoNotify") }}
      yes={{ answer: "notify", label: t("Notify") }}
    >
      <Text>{t(create ? "NotifyCustomerMessageAdd" : "NotifyCustomerMessageEdit")}</Text>
    </TwoAnswersDialog>
  );
}
