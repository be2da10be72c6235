import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { formatHtmlToWhatsapp } from "../../../appointments/records/formatHtmlToWhatsapp.ts";
import { useTessaroShare } from "../../../appointments/records/useTessaroShare.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { RichTextEditor } from "../../../design-system/editor/RichTextEditor.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { FooterButtonsGroup } from "../../../design-system/overlays/FooterButtonsGroup.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { PhoneNumberInput } from "../../../design-system/phone/PhoneNumberInput.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { ToastStack } from "../../../design-system/toasts/ToastStack.tsx";
import { useToasts } from "../../../design-system/toasts/useToasts.ts";

export interface WhatsappCustomerDialogProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
  customer: Customer;
}

/** Writes a message to a customer, which the member then sends from WhatsApp. It begins anew each time it opens. */
export const WhatsappCustomerDialog = (props: WhatsappCustomerDialogProps) =>
  props.isOpen && <OpenDialog {...props} />;

function OpenDialog({ setOpen, customer }: WhatsappCustomerDialogProps) {
  const { t } = useTranslation();
  const share = useTessaroShare({ dataType: "customer", data: { customer } });
  const { toasts, addToast, deleteToast } = useToasts();
  const text = formatHtmlToWhatsapp(share.message);

  async function copy() {
    const toast = { toastId: createRandomId(), size: "small" } as const;
    try {
      await navigator.clipboard.writeText(text);
      addToast({ ...toast, color: "success", title: t("MessageCopied"), iconName: "tick" });
    } catch {
      addToast({ ...toast, color: "danger", title: t("CopyRefused") });
    }
  }
  return (
    <Overlay
      isOpen
      setOpen={setOpen}
      header={t("WhatsappCustomer")}
      footer={
        <FooterButtonsGroup>
          <Button iconName="copy" isDisabled={text === ""} onPress={() => void copy()}>
            {t("Copy")}
          </Button>
          <SolidButton
            $color="brand"
            iconName="whatsapp"
            isDisabled={!share.customerPhoneNo}
            onPress={share.onWhatsappShare}
          >
            {t("WhatsApp")}
          </SolidButton>
        </FooterButtonsGroup>
      }
    >
      <MobilePaddingDialog>
        <Stack>
          <Composer {...share} />
          <ToastStack position="inline" toasts={toasts} onToastRemoved={deleteToast} />
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}

function Composer(share: ReturnType<typeof useTessaroShare>) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  if (share.isLoading) return <Skeleton skeletonMinHeight={300} />;
  const field = t("ManualTemplate");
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
  return (
    <>
      <ReadingFailure failure={share.error} onRetry={share.refreshData} />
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
