/*
 * Lets the user choose a template and a recipient and edit the text of a message. It keeps no
 * state of its own: values and setters come from `share`, so another component given the same
 * object sees each change. While `share` loads a skeleton is drawn, without any template a way to
 * create one, and otherwise the fields with a failure notice above them.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { RichTextEditor } from "../../../design-system/editor/RichTextEditor.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { PhoneNumberInput } from "../../../design-system/phone/PhoneNumberInput.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import type { useTessaroShare } from "../../records/useTessaroShare.ts";

export interface MessageComposerProps {
  share: ReturnType<typeof useTessaroShare>;
  /** Of the record that the message tells of. Without it, an older copy is told. */
  reading?: { error: Error | null; refetch: () => unknown };
}

/** Template, recipient and text of a message to a customer. */
export function MessageComposer({ share, reading }: MessageComposerProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  if (share.isLoading) return <Skeleton skeletonMinHeight={300} />;
  const field = t("ManualTemplate");
  // An empty list means that there are no templates only if nothing failed. After an error the
  // fields are drawn with the notice and its retry, instead of an invitation to create a template
  // that may already exist.
  if (!share.error && share.manualTemplateOptions.length === 0) {
    return (
      <EmptyState
        title={t("NoFieldd", { field })}
        actions={
          <Button
            $expand
            iconName="external"
            onPress={() => void navigate(ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE_CREATE)}
          >
            {t("CreateFieldd", { field })}
          </Button>
        }
      />
    );
  }
  // One notice serves both reads. The error of `share` is shown first if both failed, yet a retry
  // starts both, so the hidden failure is retried as well. Without `reading` its part is
  // undefined, which `Promise.all` accepts as already settled.
  return (
    <>
      <ReadingFailure
        failure={share.error ?? reading?.error ?? null}
        onRetry={() => Promise.all([share.refreshData(), reading?.refetch()])}
      />
      <Select
        label={t("MessageTemplate")}
        placeholder={t("SelectPredefinedCustomTemplate")}
        items={share.manualTemplateOptions}
        selectedKey={share.selectedTemplate}
        onSelectionChange={share.setSelectedTemplate}
      />
      <PhoneNumberInput
        fullWidth
        label={t("RecipientNumber")}
        value={share.customerPhoneNo}
        onChange={share.setCustomerPhoneNo}
      />
      <RichTextEditor label={t("Message")} value={share.message} onChange={share.setMessage} />
    </>
  );
}
