/*
 * Shows a title and description with a gear button that opens a dialog. The row does not render
 * the dialog itself: it puts `modalId` into the builder's store, and `MiniprogramModalHost` reacts
 * to that.
 */
import { IconButton } from "../../../../../design-system/buttons/IconButton.tsx";
import { SectionHeader } from "../../../../../design-system/typography/SectionHeader.tsx";
import type { BuilderModalId } from "../../state/createMiniprogramCustomisationStore.ts";
import { useMiniprogramCustomisationContext } from "../../state/MiniprogramCustomisationContext.ts";

/**
 * Title and description arrive translated, not as keys. The title also names the icon button,
 * which has no text of its own.
 */
export interface DialogRowProps {
  title: string;
  description: string;
  modalId: BuilderModalId;
}

/** A text that is too long for a panel, and the way to the dialog that edits it. */
export function DialogRow({ title, description, modalId }: DialogRowProps) {
  const { store } = useMiniprogramCustomisationContext();
  return (
    <SectionHeader
      $preset="h5"
      description={description}
      actions={
        <IconButton
          iconName="gear"
          aria-label={title}
          onPress={() => store.getState().onActiveModalChanged(modalId)}
        />
      }
    >
      {title}
    </SectionHeader>
  );
}
