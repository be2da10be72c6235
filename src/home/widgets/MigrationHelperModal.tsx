import { useAppContext } from "../../core/session/AppContext.ts";
import type { ShellOverlayProps } from "../../shell/frame/overlays/ShellOverlays.ts";
import { MigrationWizard } from "./MigrationWizard.tsx";

/** Moves a business from the edition before to this one. Each business is at a step of its own. */
export function MigrationHelperModal(overlay: ShellOverlayProps) {
  const { business } = useAppContext();
  return business && <MigrationWizard key={business.businessId} business={business} {...overlay} />;
}
