/*
 * Edits the Tangent configuration of one branch and writes it through a single upsert mutation,
 * which the save and the disable button share. The form is published through FormProvider, because
 * the mapping editor, the service charge list, the connection test and the duplicate dialog all
 * read its fields from context. Saving also enables the integration, while disabling sends no
 * field changes. The foot holds the cancel and save buttons and opens the duplicate dialog.
 */
import { useState } from "react";
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import { TANGENT_TENDER_CODES } from "../../../../contracts/mallSales.ts";
import type { TangentConfigResponse } from "../../../../contracts/records/TangentConfig.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { SubmitForm } from "../../../design-system/forms/SubmitForm.tsx";
import { filled } from "../../../design-system/forms/textRules.ts";
import { useFormButtons } from "../../../design-system/forms/useFormButtons.ts";
import { type RecordForm, useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { useFailureToast } from "../../../shell/record/useFailureToast.ts";
import { useLateFailureToast } from "../../../shell/record/useLateFailureToast.ts";
import { useSavedToast } from "../../../shell/record/useSavedToast.tsx";
import {
  TANGENT_API_ENVIRONMENTS,
  type TangentFormValues,
  toTangentFormValues,
} from "../../records/tangentForm.ts";
import { useUpsertTangentConfig } from "../../records/useTangentConfigs.ts";
import { ActionCard } from "./ActionCard.tsx";
import { TangentConnectionTest } from "./TangentConnectionTest.tsx";
import { TangentDuplicateModal } from "./TangentDuplicateModal.tsx";
import { TangentPaymentMappingEditor } from "./TangentPaymentMappingEditor.tsx";
import { TangentServiceChargeSelect } from "./TangentServiceChargeSelect.tsx";
import styles from "./tangent.module.css";

export interface TangentBranchConfigFormProps {
  branchId: string;
  /**
   * Carries the config and, beside it, a hasPassword flag. The form uses the flag to choose its
   * schema, to make the password field optional and to show dots as its placeholder.
   */
  stored: TangentConfigResponse;
}

/**
 * A loose object lets fields without a rule here, such as mallName, serviceChargeNames and
 * password, pass through the check instead of being dropped. The payment mapping takes any string
 * as key, but a value outside the known tender codes fails.
 */
const tangentSchema = z.looseObject({
  apiBaseUrl: filled,
  machineId: filled,
  username: filled,
  paymentMapping: z.record(z.string(), z.enum(TANGENT_TENDER_CODES)),
});
/**
 * Applies while no password is stored. Later the looser schema lets the field stay empty, so a
 * user can change the machine id without typing the password again.
 */
const firstSaveSchema = z.extend(tangentSchema, {
  // A blank may belong to it.
  password: z.string().check(z.minLength(1, { error: "FieldCannotBeEmpty" })),
});

export function TangentBranchConfigForm({ branchId, stored }: TangentBranchConfigFormProps) {
  const { t } = useTranslation();
  const { config, hasPassword } = stored;
  const isEnabled = config?.enabled === true;
  const formName = t("TangentIntegrationName");
  const upsert = useUpsertTangentConfig();
  const tellSaved = useSavedToast();
  const tellFailure = useFailureToast();
  const addToast = useAppStore((state) => state.addGlobalToast);
  // The form values are derived from the stored config, and the schema follows hasPassword at each
  // render.
  const form = useRecordForm<TangentFormValues>({
    record: toTangentFormValues(config),
    schema: hasPassword ? tangentSchema : firstSaveSchema,
    // Each save sends enabled: true, so saving a disabled branch switches it on; that is why the
    // button then reads "SaveAndEnable". The config in the answer is converted back to form
    // values, which gives the form the state the server returned rather than the one typed.
    save: async ({ changes }) =>
      toTangentFormValues((await upsert.mutateAsync({ branchId, changes, enabled: true })).config),
    onSaved: () => tellSaved(formName),
    onFailed: useLateFailureToast(formName),
  });

  // Sends no changes, so unsaved edits in the form are not written along with the switch. Both
  // outcomes end in a toast, and the failure is handled in the second callback of then, which lets
  // the button drop the promise with void.
  const disable = () =>
    upsert.mutateAsync({ branchId, enabled: false }).then(
      () => addToast({ toastId: createRandomId(), color: "success", title: t("TangentDisabled") }),
      (failure) => tellFailure(t("FormSaveFailed", { formName }), failure),
    );

  // Submitting by keyboard does not pass through the save button, so the isPending test is
  // repeated in onSubmit: without it, Enter could start a save while a disable is still being
  // written. The password field shows dots only as a placeholder; they are not a value and are not
  // sent.
  return (
    <FormProvider {...form.formMethods}>
      <SubmitForm onSubmit={() => !upsert.isPending && form.onSubmit()}>
        <Card header={t("MallDetails")}>
          <FormTextField
            name="mallName"
            label={t("MallName")}
            placeholder={t("MallNamePlaceholder")}
            optional
          />
        </Card>
        <Card header={t("TangentCredentialsHeader")}>
          <Stack>
            <FormSelect
              name="apiBaseUrl"
              i18nName="TangentApiEnvironment"
              label={t("TangentApiEnvironment")}
              items={TANGENT_API_ENVIRONMENTS}
            />
            <FormTextField
              name="machineId"
              i18nName="TangentMachineId"
              label={t("TangentMachineId")}
              placeholder="50100024"
            />
            <FormTextField
              name="username"
              i18nName="Username"
              label={t("Username")}
              placeholder={t("TangentUsernamePlaceholder")}
            />
            <FormTextField
              name="password"
              i18nName="Password"
              label={t("Password")}
              placeholder={hasPassword ? "••••••••" : t("TangentPasswordPlaceholder")}
              optional={hasPassword}
              isSecret
            />
          </Stack>
        </Card>
        <Card header={t("TangentPaymentMappingLabel")}>
          <TangentPaymentMappingEditor />
        </Card>
        <Card header={t("TangentServiceChargeMappingLabel")}>
          <TangentServiceChargeSelect />
        </Card>
        <TangentConnectionTest branchId={branchId} hasStoredPassword={hasPassword} />
        {isEnabled && (
          <ActionCard header={t("TangentDisableHeader")} description={t("TangentDisableDesc")}>
            <SolidButton
              $size="small"
              $color="danger"
              isDisabled={upsert.isPending}
              onPress={() => void disable()}
            >
              {t(upsert.isPending ? "Updating" : "Disable")}
            </SolidButton>
          </ActionCard>
        )}
        <FailureBanner failure={form.failure} />
        <FormFoot form={form} branchId={branchId} isEnabled={isEnabled} isWriting={upsert.isPending} />
      </SubmitForm>
    </FormProvider>
  );
}

interface FormFootProps {
  form: RecordForm<TangentFormValues>;
  branchId: string;
  isEnabled: boolean;
  /**
   * True during a save as well as during a disable, since both use the same mutation. The form's
   * own isSaving tells the two apart.
   */
  isWriting: boolean;
}

/**
 * Must be rendered inside the FormProvider, because the duplicate dialog takes the current form
 * values from there. Duplicating is offered only for an enabled branch and when there are at least
 * two branches.
 */
function FormFoot({ form, branchId, isEnabled, isWriting }: FormFootProps) {
  const { t } = useTranslation();
  const branches = useAppContext().branches ?? [];
  const $size = useTessaroScreenBreakpoint().isSmallScreen ? "small" : "medium";
  // These flags come from the form alone and know nothing of a disable, so the save button adds
  // its own test. With isWriting true and isSaving false it is disabled by that test; with both
  // true the loading state shows the save instead.
  const { isCancelDisabled, isSubmitDisabled } = useFormButtons(form);
  const [isDuplicating, setDuplicating] = useState(false);
  return (
    <div className={styles.foot}>
      {isEnabled && branches.length > 1 && (
        <Button $size={$size} onPress={() => setDuplicating(true)}>
          {t("TangentDuplicateAction")}
        </Button>
      )}
      <Button $size={$size} isDisabled={isCancelDisabled} onPress={form.onCancel}>
        {t("Cancel")}
      </Button>
      <SolidButton
        $size={$size}
        $color="brand"
        $isLoading={form.isSaving}
        isDisabled={isSubmitDisabled || (isWriting && !form.isSaving)}
        onPress={form.onSubmit}
      >
        {t(isEnabled ? "Save" : "SaveAndEnable")}
      </SolidButton>
      <TangentDuplicateModal isOpen={isDuplicating} setOpen={setDuplicating} sourceBranchId={branchId} />
    </div>
  );
}
