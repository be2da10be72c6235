/*
 * Creates a tag of one purpose for the current business from a typed name. The state `name`
 * decides what is drawn: the Add button while it is undefined, otherwise the text field with its
 * cancel and save buttons. Enter and the tick both lead to `save`, which builds the tag, hands it
 * to `useTag` and closes the field once that has succeeded.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { TAG_PURPOSE } from "../../../../contracts/customers.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { useEnterKey } from "../../../design-system/search/useEnterKey.ts";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { buildNewTag } from "../../records/buildNewTag.ts";
import { useTag } from "../../records/useTag.ts";
import styles from "./ManageTagsModal.module.css";

/** A button that opens into the field for a new tag's name. */
export function AddTagControl({ purposeId }: { purposeId: TAG_PURPOSE }) {
  const { t } = useTranslation();
  const businessId = useAppContext().business?.businessId;
  const { setSingleTag } = useTag(purposeId);
  // Undefined means closed, an empty string means open with nothing typed yet, so a plain
  // truthiness check would not do.
  const [name, setName] = useState<string>();
  const [isSaving, setSaving] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  // Trimmed once for both the check and the stored tag: " VIP " becomes "VIP", and spaces alone
  // count as empty.
  const label = name?.trim() ?? "";

  async function save() {
    // Enter gets here even while the tick is disabled or loading, so the conditions are checked
    // again. Without `isSaving`, another Enter during the request would send the tag a second
    // time.
    if (!businessId || label === "" || isSaving) return;
    setSaving(true);
    setFailure(undefined);
    try {
      await setSingleTag(buildNewTag(label, purposeId, businessId));
      // Closes the field only after the write went through; after a failure the typed name stays,
      // ready for another try.
      setName(undefined);
    } catch (reason) {
      setFailure(reason);
    } finally {
      setSaving(false);
    }
  }
  const { keyboardProps } = useEnterKey({ onEnterPress: () => void save() });

  if (name === undefined) {
    return (
      <div>
        <SolidButton $size="small" iconName="add" onPress={() => setName("")}>
          {t("Add")}
        </SolidButton>
      </div>
    );
  }
  return (
    <>
      <div {...keyboardProps} className={styles.adding}>
        <TextField
          autoFocus
          fullWidth
          aria-label={t("NewTag")}
          placeholder={t("NewTag")}
          value={name}
          onChange={setName}
        />
        <IconButton
          iconName="close"
          $size="small"
          aria-label={t("Cancel")}
          onPress={() => setName(undefined)}
        />
        <IconButton
          iconName="tick"
          $size="small"
          aria-label={t("Save")}
          isDisabled={label === ""}
          $isLoading={isSaving}
          onPress={() => void save()}
        />
      </div>
      <FailureBanner failure={failure} />
    </>
  );
}
