/*
 * Draws the card in which users edit their own name, phone number, colour and photo. The form is
 * made by the caller; the provider shares it with the fields, while the submit wrapper and the
 * header buttons act on that same form. What is already stored about the user comes from the app
 * context and serves for display and for the rules of the phone field.
 */
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { ImageUploader } from "../../../design-system/files/ImageUploader.tsx";
import { CardFormButtons } from "../../../design-system/forms/CardFormButtons.tsx";
import { SubmitForm } from "../../../design-system/forms/SubmitForm.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import type { RecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { FormPhoneNumberField } from "../../../design-system/phone/FormPhoneNumberField.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { MemberColourField, MemberNameFields } from "../../../team/widgets/memberFields.tsx";
import type { Profile } from "./useProfileForm.ts";

export interface ProfileCardProps {
  form: RecordForm<Profile>;
}

export function ProfileCard({ form }: ProfileCardProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { currUser } = useAppContext();
  // The phone rules follow the stored number and not the typed one: with a number stored, isKept
  // is true and optional is false; with none, or an empty one, it is the other way round. The
  // email is a disabled plain field with no form name, so it shows the stored address without
  // being edited here.
  return (
    <FormProvider {...form.formMethods}>
      <Card
        header={t("MyProfile")}
        variant={isSmallScreen ? "top-media" : "side-media"}
        headerAction={!isSmallScreen && <CardFormButtons form={form} />}
        mediaSlot={<Photo stored={currUser?.profileImageUrl} />}
      >
        <SubmitForm onSubmit={form.onSubmit}>
          <FailureBanner failure={form.failure} />
          <MemberNameFields />
          <TextField fullWidth isDisabled label={t("Email")} value={currUser?.userEmail ?? ""} />
          <FormPhoneNumberField
            name="userPhoneNo"
            i18nName="PhoneNo"
            isKept={Boolean(currUser?.userPhoneNo)}
            optional={!currUser?.userPhoneNo}
          />
          <MemberColourField />
        </SubmitForm>
      </Card>
    </FormProvider>
  );
}

/**
 * Two sources meet in the uploader: stored is the picture the profile already has, and value is
 * the form's own entry. Choosing a photo changes only the form's entry.
 */
function Photo({ stored }: { stored: string | undefined }) {
  const { t } = useTranslation();
  const { value, onChange } = useField<Profile, "profileImage">("profileImage");
  return (
    // By itself the tile would stretch to the height of the fields beside it.
    <div>
      <ImageUploader
        label={t("AddProfilePhoto")}
        description={t("ProfilePhotoSizeRestriction")}
        defaultValue={stored}
        value={value}
        onChange={onChange}
      />
    </div>
  );
}
