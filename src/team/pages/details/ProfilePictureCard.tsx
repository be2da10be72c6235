import { useController } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ImageUploader } from "../../../design-system/files/ImageUploader.tsx";
import { CardFormButtons } from "../../../design-system/forms/CardFormButtons.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { PROFILE_PICTURE } from "../../records/memberEdits.ts";
import { MemberPicture } from "./MemberPicture.tsx";
import styles from "./memberPage.module.css";
import { useTeamMemberDetailsContext } from "./TeamMemberDetailsContext.ts";
import { useMemberForm } from "./useMemberForm.ts";

interface Picture {
  profileImageUrl?: string;
  profileImage: File | null;
}

export function ProfilePictureCard() {
  const { t } = useTranslation();
  const { user, canEdit } = useTeamMemberDetailsContext();
  const form = useMemberForm<Picture>({
    pick: ({ profileImageUrl }) => ({ profileImageUrl, profileImage: null }),
    pictures: PROFILE_PICTURE,
    savedTitle: t("FieldUpdated", { field: t("ProfileImage") }),
  });
  const { field } = useController({ control: form.formMethods.control, name: "profileImage" });
  if (!canEdit) return <MemberPicture />;
  return (
    <>
      <div className={styles.picture}>
        <ImageUploader
          label={t("AddProfilePhoto")}
          defaultValue={user.profileImageUrl}
          value={field.value}
          onChange={field.onChange}
        />
      </div>
      {field.value && (
        <Stack $size="S_150" className={styles.pictureActions}>
          <FailureBanner failure={form.failure} />
          <CardFormButtons form={form} />
        </Stack>
      )}
    </>
  );
}
