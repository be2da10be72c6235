import type { FieldValues } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import type { Member } from "../../../../contracts/records/Member.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { type RecordFormDescription, useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { useLateFailureToast } from "../../../shell/record/useLateFailureToast.ts";
import { withBranchNames } from "../../records/memberEdits.ts";
import { useMembers } from "../../records/useMembers.ts";
import { useTeamMemberDetailsContext } from "./TeamMemberDetailsContext.ts";

type MemberForm<Values extends FieldValues> = Pick<
  RecordFormDescription<Values>,
  "pictures" | "joins" | "onSaved"
> & {
  /** The part of the record that the form edits. */
  pick(member: Member): Values;
  schema?: RecordFormDescription<Values>["schema"];
  savedTitle: string;
};

const ANY_VALUES = z.looseObject({});

/** Each card of the page saves by itself: its edits alone, over the member as the services hold it then. */
export function useMemberForm<Values extends Partial<Member>>(description: MemberForm<Values>) {
  const { pick, schema = ANY_VALUES, savedTitle, pictures, joins, onSaved } = description;
  const { t } = useTranslation();
  const { user, canEdit } = useTeamMemberDetailsContext();
  const { branches } = useAppContext();
  const { editUser } = useMembers();
  const addToast = useAppStore((state) => state.addGlobalToast);
  return useRecordForm<Values>({
    record: pick(user),
    schema,
    pictures,
    joins,
    isDisabled: !canEdit,
    save: async ({ changes }) =>
      pick(
        await editUser(user.userId, (stored) =>
          withBranchNames<Partial<Member>>(changes(pick(stored)), branches),
        ),
      ),
    onFailed: useLateFailureToast(t("TeamMember")),
    onSaved(saved, outcome) {
      addToast({ toastId: createRandomId(), color: "success", title: savedTitle });
      onSaved?.(saved, outcome);
    },
  });
}
