/*
 * Works out who may view and edit a form page: the page's own canEdit, if given, replaces the
 * general right, and a demo block still prevents editing.
 */
import type { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../core/permissions/useAccess.ts";

export function useFormRights(page: { href: ROUTES; canEdit?: boolean; needsEditRight?: boolean }) {
  const { canView, isDemoDisabled, ...rights } = useCanUserAccessThisPage({ href: page.href });
  const hasRight = page.canEdit ?? rights.canEdit;
  return {
    canView: canView && (hasRight || !page.needsEditRight),
    canEdit: hasRight && !isDemoDisabled,
    isDemoDisabled,
  };
}
