import { useTranslation } from "react-i18next";
import { TextAreaField } from "../../../design-system/fields/TextAreaField.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { useBookingField } from "./useBookingForm.ts";

/** A locked form only keeps them from being changed: not every browser lets people copy out of a disabled field. */
export function EventTitleNotesSection() {
  const { t } = useTranslation();
  const title = useBookingField("title");
  const note = useBookingField("note");
  return (
    <>
      <TextField
        optional
        fullWidth
        label={t("Title")}
        placeholder={t("GiveThisEventATitle")}
        isReadOnly={title.isDisabled}
        value={title.value ?? ""}
        onChange={title.onChange}
      />
      <TextAreaField
        optional
        fullWidth
        label={t("Notes")}
        placeholder={t("AddNotes")}
        description={t("NotesArePrivate")}
        isReadOnly={note.isDisabled}
        value={note.value ?? ""}
        onChange={note.onChange}
      />
    </>
  );
}
