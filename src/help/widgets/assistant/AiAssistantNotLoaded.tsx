import { PartNotLoaded, type PartNotLoadedProps } from "../../../design-system/loader/PartNotLoaded.tsx";
import { placeFab } from "../../../design-system/popovers/placeFab.ts";

/** Stands where the assistant would open. */
export const AiAssistantNotLoaded = ({ retry }: PartNotLoadedProps) => (
  <div {...placeFab(2)}>
    <PartNotLoaded retry={retry} />
  </div>
);
