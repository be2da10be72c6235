import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import { MEMBER_OPERATION } from "../../../../contracts/members.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { FormDialog } from "../../../design-system/forms/FormDialog.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useAccountEmail } from "../../records/useAccountEmail.ts";
import { useMembers } from "../../records/useMembers.ts";
import { createOperationToast } from "../../widgets/createOperationToast.ts";
import { useTeamMemberDetailsContext } from "./TeamMemberDetailsContext.ts";

/** Confirms where the invitation goes, and closes once it has been sent. */
export function GrantAccountDialog() {
  const { t } = useTranslation();
  const { user, store } = useTeamMemberDetailsContext();
  const { updateSingleUser } = useMembers();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const form = useRecordForm({
    record: { userEmail: user.userEmail ?? "" },
    schema: z.looseObject({ userEmail: useAccountEmail(user.userId) }),
    validatesAtOnce: true,
    async save({ values }) {
      await updateSingleUser({ ...user, ...values, accAccess: true }, MEMBER_OPERATION.grant_account);
      return values;
    },
    onSaved() {
      store.getState().onGrantAccountConfirmed();
      addToast(createOperationToast("GrantAccount"));
    },
  });
  return (
    <FormDialog
      header={t("ConfirmGrantAccount")}
      saveLabel={t("GrantAccount")}
      form={form}
      onClose={store.getState().onGrantAccountConfirmationCancelled}
    >
      <Text>{t("ConfirmEmailBeforeGrantingAccount")}</Text>
      <FormTextField
        name="userEmail"
        i18nName="Email"
        type="email"
        label={t("Email")}
        description={t("ConfirmOrEditEmailBeforeGranting")}
      />
    </FormDialog>
  );
}
