/*
 * Builds the form for the member's own names, phone number, colour and picture. The member's
 * record is narrowed to a `Profile` for the form, and the answer of a save is narrowed the same
 * way.
 */
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import type { Member } from "../../../../contracts/records/Member.ts";
import { filled } from "../../../design-system/forms/textRules.ts";
import { useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { phoneRule } from "../../../design-system/phone/phoneRule.ts";
import { useLateFailureToast } from "../../../shell/record/useLateFailureToast.ts";
import { useSavedToast } from "../../../shell/record/useSavedToast.tsx";
import { PROFILE_PICTURE } from "../../../team/records/memberEdits.ts";
import { useOwnMember } from "../../../team/records/useOwnMember.ts";

/**
 * Loose, so that the colour and picture fields, which have no rule here, pass through instead of
 * being stripped.
 */
const profileSchema = z.looseObject({
  userFirstName: filled,
  userLastName: filled,
  userPhoneNo: phoneRule,
});

/**
 * Missing texts become "" to give the inputs a value. `profileImage` is null in each result, so
 * the profile made from a save's answer no longer holds the picked file.
 */
const toProfile = (member: Member | undefined) => ({
  userFirstName: member?.userFirstName ?? "",
  userLastName: member?.userLastName ?? "",
  userPhoneNo: member?.userPhoneNo ?? "",
  userColor: member?.userColor,
  profileImageUrl: member?.profileImageUrl,
  /** A picture that was picked on this device. */
  profileImage: null as File | null,
});

export type Profile = ReturnType<typeof toProfile>;

export function useProfileForm() {
  const { t } = useTranslation();
  const { member, edit } = useOwnMember();
  const tellSaved = useSavedToast();
  return useRecordForm<Profile>({
    record: toProfile(member),
    schema: profileSchema,
    pictures: PROFILE_PICTURE,
    // The changes are applied to the `stored` member that `edit` supplies, not to the one the form
    // was opened with.
    save: async ({ changes }) => toProfile(await edit((stored) => changes(toProfile(stored)))),
    onSaved: () => tellSaved(t("Profile")),
    onFailed: useLateFailureToast(t("Profile")),
  });
}
