/*
 * Holds one gallery in a form, from the moment the dialog opens until it is saved or deleted. The
 * store's selected id decides between editing and creating, and a new gallery gets an id made
 * here. Saving waits for running uploads, then joins the edits with the gallery as it is stored by
 * then and writes it into the list of sections. Deleting goes through the same update function,
 * after a question. Either way the result is told by a toast.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ALL_BRANCHES } from "../../../../../../contracts/catalogue.ts";
import type { LandingPageWidget } from "../../../../../../contracts/records/LandingPageWidget.ts";
import { joinBranches } from "../../../../../core/services/recordChanges.ts";
import { useAppContext } from "../../../../../core/session/AppContext.ts";
import { createRandomId } from "../../../../../core/values/createRandomId.ts";
import { Button } from "../../../../../design-system/buttons/Button.tsx";
import { ToggleRow } from "../../../../../design-system/choices/ToggleRow.tsx";
import { FormDialog } from "../../../../../design-system/forms/FormDialog.tsx";
import { FormTextField } from "../../../../../design-system/forms/FormTextField.tsx";
import { useField } from "../../../../../design-system/forms/useField.ts";
import { useRecordForm } from "../../../../../design-system/forms/useRecordForm.ts";
import { TessaroConfirmProceedModal } from "../../../../../design-system/overlays/TessaroConfirmProceedModal.tsx";
import { TagSelect } from "../../../../../design-system/selects/TagSelect.tsx";
import { useBookingWebsiteAppearanceSettings } from "../../../../records/useBookingWebsiteAppearanceSettings.ts";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "../../state/MiniprogramCustomisationContext.ts";
import type { BuilderDialogProps } from "../MiniprogramModalHost.tsx";
import { useBuilderToast } from "../useBuilderToast.ts";
import { GalleryPictures } from "./GalleryPictures.tsx";
import {
  GALLERY_SETTINGS_SCHEMA,
  type GalleryFormValues,
  listGalleries,
  removeGallery,
  toGalleryForm,
  writeGallery,
} from "./galleryForm.ts";

/** Creates, edits or deletes one gallery, and stores it at once. */
export function GallerySettingsDialog({ setOpen }: BuilderDialogProps) {
  const { t } = useTranslation();
  const tell = useBuilderToast();
  const { appearanceSettings, updateBookingWebsiteAppearanceSettings } =
    useBookingWebsiteAppearanceSettings();
  const { uploads } = useMiniprogramCustomisationContext();
  const selectedId = useMiniprogramStore((state) => state.selectedGalleryId);
  // Another try after a lost answer is about the same gallery.
  const [newId] = useState(createRandomId);
  const galleryId = selectedId ?? newId;
  // Kept from the first render, so a later change of the settings alters neither the header nor
  // the record that the form compares with. For a new gallery the id is null and nothing is found.
  const [gallery] = useState(() =>
    listGalleries(appearanceSettings?.landingPageWidgets).find((stored) => stored.galleryId === selectedId),
  );
  const [isAsking, setAsking] = useState(false);
  // Takes a function instead of a finished list, so that each change starts from the sections
  // handed over by the update and not from those of an earlier render.
  const changeWidgets = (change: (widgets: LandingPageWidget[]) => LandingPageWidget[]) =>
    updateBookingWebsiteAppearanceSettings(({ landingPageWidgets }) => ({
      landingPageWidgets: change(landingPageWidgets ?? []),
    }));

  const form = useRecordForm<GalleryFormValues>({
    record: toGalleryForm(gallery),
    schema: GALLERY_SETTINGS_SCHEMA,
    joins: { selectedBranchIds: joinBranches },
    // The form has the address of a picture only after its upload, so values read earlier would
    // lack it. Where uploads do not finish well, the error stops the save with its own message.
    async awaitValues() {
      if (await uploads.finish()) return true;
      throw new Error(t("PictureNotStored"));
    },
    async save({ values, changes }) {
      await changeWidgets((widgets) => {
        // Searched by galleryId and not by selectedId: if a first try did store the new gallery,
        // the second finds it here and changes it instead of adding another.
        const stored = listGalleries(widgets).find((one) => one.galleryId === galleryId);
        // Deleted meanwhile, it comes back whole.
        const joined = stored ? { ...toGalleryForm(stored), ...changes(toGalleryForm(stored)) } : values;
        return writeGallery(widgets, galleryId, joined, new Date());
      });
      return values;
    },
    // Edits made while the save was running would be lost with the dialog, so it stays open for
    // them.
    onSaved(_, { hasNewEdits }) {
      tell("success", t(selectedId ? "GalleryUpdatedSuccessfully" : "GalleryCreatedSuccessfully"));
      if (!hasNewEdits) setOpen(false);
    },
    onFailed: () => tell("danger", t("FailedToSaveGallery")),
  });

  // After a failure just the question closes. The form stays with its edits, and deleting can be
  // tried again.
  async function remove() {
    try {
      await changeWidgets((widgets) => removeGallery(widgets, galleryId));
      tell("success", t("GalleryDeletedSuccessfully"));
      setOpen(false);
    } catch {
      tell("danger", t("FailedToDeleteGallery"));
      setAsking(false);
    }
  }

  return (
    <>
      <FormDialog
        header={selectedId ? gallery?.title || t("EditGallery") : t("CreateNewGallery")}
        form={form}
        saveLabel={selectedId ? t("Save") : t("CreateGallery")}
        onClose={() => setOpen(false)}
      >
        <GalleryPictures />
        <FormTextField
          name="galleryTitle"
          i18nName="GalleryName"
          label={t("GalleryName")}
          placeholder={t("EnterGalleryName")}
          isRequired
        />
        <FormTextField
          name="galleryDescription"
          label={t("Description")}
          placeholder={t("EnterGalleryDescription")}
          optional
          isMultiline
        />
        <GalleryBranches />
        <GalleryActive />
        {selectedId && (
          <Button $color="danger" iconName="delete" onPress={() => setAsking(true)}>
            {t("DeleteGallery")}
          </Button>
        )}
      </FormDialog>
      <TessaroConfirmProceedModal
        visible={isAsking}
        header={t("DeleteGallery")}
        onDismiss={() => setAsking(false)}
        onProceed={remove}
      >
        {t("ConfirmDeleteGalleryName", { galleryName: gallery?.title })}
      </TessaroConfirmProceedModal>
    </>
  );
}

/**
 * Offers the branches of the session behind an entry for all of them. An empty choice can be made
 * here, but the schema rejects it when the form is checked.
 */
function GalleryBranches() {
  const { t } = useTranslation();
  const branches = useAppContext().branches ?? [];
  const { value, onChange, errorMessage } = useField<GalleryFormValues, "selectedBranchIds">(
    "selectedBranchIds",
  );
  return (
    <TagSelect
      fullWidth
      selectionMode="multiple"
      label={t("VisibleInBranches")}
      description={t("SelectGalleryBranchesDesc")}
      placeholder={t("SelectFieldd", { field: t("Branches") })}
      options={[
        { value: ALL_BRANCHES, label: t("AllBranch") },
        ...branches.map(({ branchId, name }) => ({ value: branchId, label: name })),
      ]}
      selectedItems={value}
      errorMessage={errorMessage}
      onChange={(chosen) => {
        const ids = chosen.map((option) => option.value);
        // Keeps "all" alone in the list. With it chosen, adding a branch changes nothing; it has
        // to be taken out before single branches can be picked.
        onChange(ids.includes(ALL_BRANCHES) ? [ALL_BRANCHES] : ids);
      }}
    />
  );
}

/**
 * Changes the form value alone, so the switch takes effect with the next save.
 */
function GalleryActive() {
  const { t } = useTranslation();
  const { value, onChange } = useField<GalleryFormValues, "isActive">("isActive");
  return (
    <ToggleRow
      label={t("GalleryIsActive")}
      description={t("GalleryIsActiveDesc")}
      isSelected={value}
      onChange={onChange}
    />
  );
}
