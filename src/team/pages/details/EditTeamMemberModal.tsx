import { useTranslation } from "react-i18next";
import type { Member } from "../../../../contracts/records/Member.ts";
import { FormDialog } from "../../../design-system/forms/FormDialog.tsx";
import { MemberFormFields } from "../../widgets/MemberFormFields.tsx";
import { memberDetailsSchema } from "../../widgets/memberDetailsSchema.ts";
import { MemberPicture } from "./MemberPicture.tsx";
import { useTeamMemberDetailsContext } from "./TeamMemberDetailsContext.ts";
import { useMemberForm } from "./useMemberForm.ts";

const pickDetails = (member: Member) => ({
  userFirstName: member.userFirstName ?? "",
  userLastName: member.userLastName ?? "",
  userEmail: member.userEmail ?? "",
  userPhoneNo: member.userPhoneNo ?? "",
  userColor: member.userColor,
  accAccess: member.accAccess,
});

export function EditTeamMemberModal() {
  const { t } = useTranslation();
  const { user, store } = useTeamMemberDetailsContext();
  const close = () => store.getState().onActiveModalUpdated(null);
  const form = useMemberForm({
    pick: pickDetails,
    schema: memberDetailsSchema,
    savedTitle: t("MemberDetailsUpdatedSuccessfully"),
    onSaved(_, { hasNewEdits }) {
      if (!hasNewEdits) close();
    },
  });
  return (
    <FormDialog header={t("EditFieldd", { field: t("teamMember") })} form={form} onClose={close}>
      <MemberPicture />
      <MemberFormFields hideAccAccess isEditing showUserColor hasAccAccess={user.accAccess === true} />
    </FormDialog>
  );
}
