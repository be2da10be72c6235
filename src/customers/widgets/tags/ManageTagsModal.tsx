/*
 * Lists the tags of one purpose as removable badges, with a control for adding another below them.
 * Removing a badge deletes nothing by itself: it puts the tag into `leaving`, which mounts the
 * confirmation dialog beside this one, and closing that dialog clears it again. The list is read
 * from `useTag`, the hook through which the two child components also write.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { TAG_PURPOSE } from "../../../../contracts/customers.ts";
import type { Tag } from "../../../../contracts/records/Tag.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { useTag } from "../../records/useTag.ts";
import { AddTagControl } from "./AddTagControl.tsx";
import { DeleteTagModal, type DeleteTagModalProps } from "./DeleteTagModal.tsx";
import styles from "./ManageTagsModal.module.css";

export interface ManageTagsModalProps extends Pick<DeleteTagModalProps, "onTakenOff"> {
  purposeId: TAG_PURPOSE;
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}

/** Adds and deletes the business's tags of one purpose. */
export function ManageTagsModal({ purposeId, isOpen, setOpen, onTakenOff }: ManageTagsModalProps) {
  const { t } = useTranslation();
  const { tags } = useTag(purposeId);
  // The tag that awaits confirmation. It is held whole and not as an id, so the question keeps its
  // name even if the list loses the tag before the dialog has closed.
  const [leaving, setLeaving] = useState<Tag>();

  return (
    <>
      <Overlay isOpen={isOpen} setOpen={setOpen} header={t("ManageTags")}>
        <MobilePaddingDialog>
          <Stack>
            {tags.length === 0 ? (
              <EmptyState>{t("NoTags")}</EmptyState>
            ) : (
              <div className={styles.tags}>
                {tags.map((tag) => (
                  <Badge
                    key={tag.tagId}
                    preset="neutral"
                    label={nameTag(tag)}
                    onRemove={(event) => {
                      // Keeps the press from also reaching handlers of the elements around the
                      // badge.
                      event.stopPropagation();
                      setLeaving(tag);
                    }}
                  />
                ))}
              </div>
            )}
            <AddTagControl purposeId={purposeId} />
          </Stack>
        </MobilePaddingDialog>
      </Overlay>
      {leaving && (
        <DeleteTagModal
          tagId={leaving.tagId}
          name={nameTag(leaving)}
          onTakenOff={onTakenOff}
          onClose={() => setLeaving(undefined)}
        />
      )}
    </>
  );
}

/**
 * An empty label counts as none, because `||` passes over it: a label of "" with the English text
 * "VIP" gives "VIP". With neither, the name is an empty string.
 */
const nameTag = ({ label, text }: Tag): string => label || text?.en || "";
