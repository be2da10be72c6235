/*
 * Shows which scheduling rule a booking breaks and lets the person cancel or proceed.
 * `TwoAnswersDialog` supplies the buttons, the waiting and the closing, while `answer` stands
 * between it and the caller's handler. With the box ticked, `answer` also starts saving a branch
 * setting. That save and the caller's handler run independently, so each reports its failure in
 * its own place: a global toast for the setting, the dialog for the handler.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { getBookingSettingsPath } from "../../../core/addresses/branchSettingsLinks.ts";
import { logger } from "../../../core/logging/logger.ts";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { UnderlineLink } from "../../../design-system/links/UnderlineLink.tsx";
import { createFailureToast } from "../../../design-system/toasts/createFailureToast.ts";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useGlobalToasts } from "../../../shell/frame/useGlobalToasts.ts";
import { useBranchBookingSettings } from "../../records/useBranchBookingSettings.ts";
import { type QuestionProps, TwoAnswersDialog } from "./TwoAnswersDialog.tsx";

type WarningAnswer = "cancel" | "proceed";

export interface EventCreationWarningModalProps extends QuestionProps<WarningAnswer> {
  /** The broken rule, in words. */
  error: string | null | undefined;
  /** The branch that is never asked again, if the box is ticked. */
  branchId: string | undefined;
}

/** Asks whether to save a booking that breaks a scheduling rule. */
export const EventCreationWarningModal = (props: EventCreationWarningModalProps) =>
  props.isOpen && <OpenWarning {...props} />;

/**
 * `onOptionClicked` is taken out to be wrapped by `answer`; `question` carries the open state
 * through unchanged.
 */
function OpenWarning({ error, branchId, onOptionClicked, ...question }: EventCreationWarningModalProps) {
  const { t } = useTranslation();
  const { addToast } = useGlobalToasts();
  const { updateBookingSettings } = useBranchBookingSettings({ branchId });
  const [neverAsks, setNeverAsks] = useState(false);

  function answer(given: WarningAnswer) {
    if (neverAsks) {
      // Not awaited, so a slow or failed save does not hold up the answer. The spread keeps the
      // other scheduling settings, as the update supplies the whole `schedulingSettings` object.
      updateBookingSettings(({ schedulingSettings }) => ({
        schedulingSettings: { ...schedulingSettings, bypassWarningOption: "alwaysProceed" },
      })).catch((failure) => {
        // Handled here because nobody awaits this promise. The toast is global, since the dialog
        // may have closed before the save fails.
        logger.error("Failed to update bypass warning option", failure);
        addToast(createFailureToast(failure, { title: t("BypassOptionNotSaved") }));
      });
    }
    // The result must be returned: `TwoAnswersDialog` awaits it, and without it would close at
    // once and miss a rejection.
    return onOptionClicked(given);
  }
  return (
    <TwoAnswersDialog
      {...question}
      onOptionClicked={answer}
      header={t("EventCreationError")}
      no={{ answer: "cancel", label: t("Cancel") }}
      yes={{ answer: "proceed", label: t("Proceed") }}
    >
      <Toast toastId="broken-rule" variant="banner" color="warning" iconName="error" hideClose>
        {error}
      </Toast>
      <Text>{t("EventCreationWarningDescription")}</Text>
      <Text $colorTheme="subtle">
        {t("EventCreationWarningToastMessage")}{" "}
        <UnderlineLink inline external href={getBookingSettingsPath(branchId)}>
          {t("BookingSettings")}
        </UnderlineLink>
      </Text>
      <Checkbox isSelected={neverAsks} onChange={setNeverAsks}>
        {t("DontShowThisErrorForThisDevice")}
      </Checkbox>
    </TwoAnswersDialog>
  );
}
