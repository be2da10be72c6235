import type { ComponentType } from "react";
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import type { BuilderModalId } from "../state/createMiniprogramCustomisationStore.ts";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "../state/MiniprogramCustomisationContext.ts";

export interface BuilderDialogProps {
  isOpen: boolean;
  /** Called with `false` by whatever closes the dialog. */
  setOpen: (isOpen: boolean) => void;
}

type LoadDialog = () => Promise<ComponentType<BuilderDialogProps>>;

/** Fetched when they are first opened. */
const LOADERS: Partial<Record<BuilderModalId, LoadDialog>> = {};

const DIALOGS = new Map(
  Object.entries(LOADERS).map(([id, load]) => [id, loadOnDemand(load, { fallback: null })]),
);

/** The dialogs of the settings panels, one at a time. */
export function MiniprogramModalHost() {
  const { store } = useMiniprogramCustomisationContext();
  const activeModal = useMiniprogramStore((state) => state.activeModal);
  const Dialog = activeModal && DIALOGS.get(activeModal);
  if (!Dialog) return null;
  return (
    <Dialog
      key={activeModal}
      isOpen
      setOpen={(isOpen) => isOpen || store.getState().onActiveModalChanged(null)}
    />
  );
}
