/*
 * Edits a member's profile for the landing page: photo, role, description, order and visibility.
 * StaffProfileDialog finds the member by the id in the builder's store, and OpenDialog runs a
 * record form of its own for it. Submitting that form uploads a picked photo and writes the
 * profile into the "memberIntro" data of the builder's form. If the photo cannot be stored, the
 * rest is kept and the dialog stays open, to try again or to close without it.
 */
import { useState } from "react";
import { FormProvider, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import { shallow } from "zustand/shallow";
import { getMemberName } from "../../../../../../rules/getMemberName.ts";
import { useAppStore } from "../../../../../core/session/AppContext.ts";
import { createRandomId } from "../../../../../core/values/createRandomId.ts";
import { ToggleRow } from "../../../../../design-system/choices/ToggleRow.tsx";
import { MobilePaddingDialog } from "../../../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { ImageUploader } from "../../../../../design-system/files/ImageUploader.tsx";
import { FormNumberField } from "../../../../../design-system/forms/FormNumberField.tsx";
import { FormTextField } from "../../../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../../../design-system/forms/useField.ts";
import { useFormButtons } from "../../../../../design-system/forms/useFormButtons.ts";
import type { FormPictures } from "../../../../../design-system/forms/usePictureUpload.ts";
import { type FormEdit, useRecordForm } from "../../../../../design-system/forms/useRecordForm.ts";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { Overlay } from "../../../../../design-system/overlays/Overlay.tsx";
import { Toast } from "../../../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../../../design-system/typography/Text.tsx";
import { useMembers } from "../../../../../team/records/useMembers.ts";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "../../state/MiniprogramCustomisationContext.ts";
import type { BuilderDialogProps } from "../MiniprogramModalHost.tsx";
import { useBuilderToast } from "../useBuilderToast.ts";
import { useLandingPageWidget } from "../useLandingPageWidget.ts";
import { findProfile, isIntroduced, writeProfile } from "./staffEntries.ts";

interface StaffProfile {
  /** A newly picked one; the stored one stays without it. */
  photo?: File | null;
  /** Of the picked photo, once it is stored. */
  imageUrl?: string;
  role: string;
  description: string;
  /**
   * Null stands for an empty number field, which save writes as 0.
   */
  displayOrder: number | null;
  /**
   * Concerns the member as a whole: it is read with the id alone, without a branch.
   */
  visible: boolean;
}

/**
 * Accepts any object and keeps its keys, so no field of the profile is required.
 */
const profileSchema = z.looseObject({});

/**
 * Ties the picked file to the field that receives its address. As the photo is dispensable, a
 * failed upload does not stop the other fields from being saved; onSaved learns of it through
 * lacksPicture.
 */
const PICTURES: FormPictures<StaffProfile> = {
  photo: { purpose: "ProfilePic", addressField: "imageUrl", isDispensable: true },
};

/** How the landing page introduces a member. It becomes a part of the builder's form, and is saved with that. */
export function StaffProfileDialog({ setOpen }: BuilderDialogProps) {
  const memberId = useMiniprogramStore((state) => state.selectedMemberId);
  const { store } = useMiniprogramCustomisationContext();
  const member = useMembers().getMemberById(memberId);
  // With no id selected, or one that matches no member, there is nothing to edit and nothing is
  // drawn.
  if (!member) return null;
  return (
    <OpenDialog
      id={member.userId}
      name={getMemberName(member)}
      onClose={() => {
        // Closing also clears the selected id, so that the store does not go on naming a member
        // whose dialog is gone.
        setOpen(false);
        store.getState().onSelectedMemberIdChanged(null);
      }}
    />
  );
}

interface OpenDialogProps {
  id: string;
  name: string;
  onClose(): void;
}

function OpenDialog({ id, name, onClose }: OpenDialogProps) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const tell = useBuilderToast();
  const { data, changeData } = useLandingPageWidget("memberIntro");
  const members = data.members ?? [];
  // Missing for a member who has no profile yet; the form then starts from the defaults below.
  const entry = findProfile(members, id);
  /** What stood here when the photo could not be stored. All else of it is in the builder's form. */
  const [keptButPhoto, keepButPhoto] = useState<StaffProfile>();

  // Works out which fields differ from before. The photo's address and the visibility are written
  // only if they were edited: a member can be shown in one entry and hidden in a branch, and a
  // change of role must not make the two alike.
  async function save({ values, changes, before }: FormEdit<StaffProfile>) {
    const edited = changes(before);
    const { role, description, displayOrder } = values;
    const profile = {
      id,
      role,
      description,
      displayOrder: displayOrder ?? 0,
      ...("imageUrl" in edited && { imageUrl: values.imageUrl }),
      ...("visible" in edited && { visible: values.visible }),
    };
    // Starts from the members in the old data, which here shadow the rendered list. The two
    // switches are filled in as on where they were unset, matching what the panel displays.
    changeData(({ enabled = true, showTeamIntroButton = true, members = [] }) => ({
      enabled,
      showTeamIntroButton,
      members: writeProfile(members, profile),
    }));
    return values;
  }

  // The photo starts as null even if one is stored, because this field holds only a new pick. A
  // profile without an entry starts with blank texts and order 0.
  const form = useRecordForm<StaffProfile>({
    record: {
      photo: null,
      role: entry?.role ?? "",
      description: entry?.description ?? "",
      displayOrder: entry?.displayOrder ?? 0,
      visible: isIntroduced(members, { id }),
    },
    schema: profileSchema,
    pictures: PICTURES,
    save,
    // Runs once the profile is written. If the photo is lacking it returns early, before the
    // success toast and before the dialog closes.
    onSaved(_, { lacksPicture }) {
      if (lacksPicture) {
        // The dialog stays open, with the photo for another try.
        keepButPhoto({ ...form.formMethods.getValues() });
        return tell("danger", t("FailedToUploadImage"));
      }
      addToast({
        toastId: createRandomId(),
        color: "success",
        title: t("Saved"),
        children: t("StaffProfileUpdated"),
      });
      onClose();
    },
  });
  const { isUnsaved } = useFormButtons(form);
  // Watches the whole form, so the comparison below is made again after each edit.
  const typed = useWatch({ control: form.formMethods.control });
  // Compares field by field, with the photo compared as the same File object. True right after a
  // failed upload; as soon as the role, say, is edited again it turns false, and closing submits
  // once more.
  const lacksOnlyPhoto = keptButPhoto !== undefined && shallow(typed, keptButPhoto);

  // Closing depends on what is pending. With unsaved edits it submits, and the dialog closes from
  // onSaved; with none it just closes. If only the photo is lacking, closing gives the photo up,
  // while the main button changes to another try and submits. During a save the dialog cannot be
  // dismissed and its buttons are disabled.
  return (
    <Overlay
      isOpen
      setOpen={isUnsaved && !lacksOnlyPhoto ? form.onSubmit : onClose}
      isDismissable={!form.isSaving}
      header={t("EditStaffProfile")}
      cancelAction={lacksOnlyPhoto ? { label: t("Close"), isDisabled: form.isSaving } : undefined}
      doneAction={{
        label: lacksOnlyPhoto ? t("TryAgain") : t("Close"),
        onPress: isUnsaved ? form.onSubmit : onClose,
        isDisabled: form.isSaving,
        isLoading: form.isSaving,
      }}
    >
      <MobilePaddingDialog>
        <FormProvider {...form.formMethods}>
          <Stack>
            <Text $preset="h5">{name}</Text>
            <PhotoField />
            <FormTextField name="role" label={t("Role")} placeholder={t("RolePlaceholder")} />
            <FormTextField
              name="description"
              isMultiline
              label={t("Description")}
              placeholder={t("DescriptionPlaceholder")}
            />
            <FormNumberField name="displayOrder" i18nLabel="DisplayOrder" />
            <VisibilityField />
            {isUnsaved && (
              <Toast
                toastId="unsaved"
                variant="banner"
                color="warning"
                hideClose
                title={t("PleaseRememberToSaveYourChanges")}
              />
            )}
          </Stack>
        </FormProvider>
      </MobilePaddingDialog>
    </Overlay>
  );
}

/**
 * Holds the picked File, not an address; the form fills in imageUrl after the upload.
 */
function PhotoField() {
  const { t } = useTranslation();
  const { value, onChange } = useField<StaffProfile, "photo">("photo");
  return (
    <ImageUploader
      value={value}
      onChange={onChange}
      label={t("StaffPhoto")}
      description={t("StaffPhotoDesc")}
    />
  );
}

/**
 * Changes this dialog's own form. The builder's data, and with it the card in the panel, follows
 * only when the dialog is submitted.
 */
function VisibilityField() {
  const { t } = useTranslation();
  const { value, onChange } = useField<StaffProfile, "visible">("visible");
  return (
    <ToggleRow
      label={t("VisibleOnLandingPage")}
      description={t("VisibleOnLandingPageDesc")}
      isSelected={value}
      onChange={onChange}
    />
  );
}
