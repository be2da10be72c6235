import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import type { FabAction } from "../../../design-system/popovers/Fab.tsx";

/** For the floating button of phones; undefined for those who may only look. */
export function useAddExpenseAction(): FabAction | undefined {
  const navigate = useNavigate();
  const { canEdit } = useCanUserAccessThisPage({ href: ROUTES.EXPENSES_CREATE });
  const onClick = () => void navigate(ROUTES.EXPENSES_CREATE);
  return canEdit ? { id: "add-expense", iconName: "add", i18nLabel: "AddExpense", onClick } : undefined;
}
