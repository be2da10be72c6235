/*
 * Edits the booking policy and the data privacy notice, each in a dialog with a form and a save of
 * its own. The stored text is read first, and the form is mounted once it is there, so an unread
 * text cannot be overwritten. Closing keeps unsaved text in a module-level map, from which the
 * next opening restores it. Saving stores the text, reports it and closes the dialog.
 */
import { useEffect } from "react";
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { LONG_TEXT_PURPOSE, LongText } from "../../../../../../contracts/records/LongText.ts";
import { MobilePaddingDialog } from "../../../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { FormRichText } from "../../../../../design-system/forms/FormRichText.tsx";
import { useFormButtons } from "../../../../../design-system/forms/useFormButtons.ts";
import { useRecordForm } from "../../../../../design-system/forms/useRecordForm.ts";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { LoadingBlocks } from "../../../../../design-system/loader/LoadingBlocks.tsx";
import { Overlay } from "../../../../../design-system/overlays/Overlay.tsx";
import { ReadingFailure } from "../../../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../../../design-system/typography/Text.tsx";
import { useSavedToast } from "../../../../../shell/record/useSavedToast.tsx";
import { BOOKING_POLICY, DATA_PRIVACY, type Policy, policySchema } from "../../../../records/POLICIES.ts";
import { usePolicySettings } from "../../../../records/usePolicySettings.ts";
import { useSaveFailureToast } from "../../../../widgets/useSaveFailureToast.ts";
import type { MiniprogramCustomisationStore } from "../../state/createMiniprogramCustomisationStore.ts";
import { useMiniprogramCustomisationContext } from "../../state/MiniprogramCustomisationContext.ts";
import type { BuilderDialogProps } from "../MiniprogramModalHost.tsx";

export const BookingPolicyDialog = (dialog: BuilderDialogProps) => (
  <PolicyDialog {...dialog} {...BOOKING_POLICY} />
);
export const DataPrivacyNoticeDialog = (dialog: BuilderDialogProps) => (
  <PolicyDialog {...dialog} {...DATA_PRIVACY} />
);

/**
 * The policy constants are spread into the props, so one component serves both texts.
 */
type PolicyDialogProps = BuilderDialogProps & Policy;

/** A text that customers agree to. It is stored by itself, and not with the builder's form. */
function PolicyDialog(props: PolicyDialogProps) {
  const { t } = useTranslation();
  const { policySettings, error, refetch } = usePolicySettings(props);
  // The settings are looked at before the error, so a form that has its record stays in place even
  // if an error is reported beside it.
  if (policySettings) return <PolicyForm {...props} stored={policySettings} />;
  // While reading, or after a failed read, the dialog has a body but no Save button. It can still
  // be closed, and there is no draft to keep yet.
  return (
    <Overlay isOpen setOpen={props.setOpen} header={t(props.i18nTitle)}>
      <MobilePaddingDialog>
        {error ? <ReadingFailure failure={error} onRetry={() => void refetch()} /> : <LoadingBlocks />}
      </MobilePaddingDialog>
    </Overlay>
  );
}

/**
 * Kept by purpose, so that the drafts of the two policies do not replace each other.
 */
type Drafts = Partial<Record<LONG_TEXT_PURPOSE, string>>;

/** What was typed into dialogs that were closed without Save or Cancel, for as long as the builder stays open. */
const drafts = new WeakMap<MiniprogramCustomisationStore, Drafts>();

function PolicyForm(props: PolicyDialogProps & { stored: LongText }) {
  const { policy, i18nTitle, i18nDescription, stored, setOpen } = props;
  const { t } = useTranslation();
  const tellSaved = useSavedToast();
  const tellFailure = useSaveFailureToast();
  const { updatePolicySettings } = usePolicySettings({ policy });
  const { store } = useMiniprogramCustomisationContext();
  // Undefined when nothing is kept. An empty string is a draft too: a text that was emptied comes
  // back empty.
  const draft = drafts.get(store)?.[policy];

  const form = useRecordForm<LongText>({
    record: stored,
    schema: policySchema,
    save: ({ values }) => updatePolicySettings(values),
    onSaved(saved) {
      tellSaved(t(i18nTitle));
      // Compared with the record that was just saved, because measured against the text read
      // earlier the new text would look unsaved and be kept as a draft.
      leave(saved);
    },
    onFailed: tellFailure,
  });
  const { setValue, getValues } = form.formMethods;
  const { isSubmitDisabled } = useFormButtons(form);

  // The form starts from the stored record and the draft is laid over it afterwards. That way the
  // stored text remains what Cancel returns to, and `shouldDirty` marks the draft as a change that
  // can be saved.
  useEffect(() => {
    if (draft !== undefined) setValue("text", draft, { shouldDirty: true });
  }, [draft, setValue]);

  // Every way out that goes through here decides anew about the draft. With "A" stored and "AB"
  // typed, "AB" is kept; once the text is "A" again, `undefined` replaces the old draft and the
  // effect above skips it.
  function leave(latest: LongText) {
    const { text } = getValues();
    // The other policy's draft is copied over, since `set` replaces the whole entry of this store.
    drafts.set(store, { ...drafts.get(store), [policy]: text === latest.text ? undefined : text });
    setOpen(false);
  }

  // The overlay cannot be dismissed during a save, and its Cancel is disabled too, so the dialog
  // stays until the result is known. The inner `FormProvider` binds the field `text` to this form
  // instead of one further out.
  return (
    <Overlay
      isOpen
      setOpen={() => leave(stored)}
      isDismissable={!form.isSaving}
      header={t(i18nTitle)}
      cancelAction={{ label: t("Cancel"), isDisabled: form.isSaving, onPress: form.onCancel }}
      doneAction={{
        label: t("Save"),
        onPress: form.onSubmit,
        isDisabled: isSubmitDisabled,
        isLoading: form.isSaving,
      }}
    >
      <MobilePaddingDialog>
        <FormProvider {...form.formMethods}>
          <Stack>
            <Text>{t(i18nDescription)}</Text>
            <FormRichText name="text" placeholder={t(i18nTitle)} />
          </Stack>
        </FormProvider>
      </MobilePaddingDialog>
    </Overlay>
  );
}
