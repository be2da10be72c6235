// What screens ask before they offer something. Each answer follows the member, the branch and the override.
import { PERMISSION_KEY, PERMISSION_LEVEL } from "../../../contracts/permissions.ts";
import { ROUTE_METADATA } from "../addresses/ROUTE_METADATA.ts";
import type { ROUTES } from "../addresses/ROUTES.ts";
import { DEMO_DISABLED } from "../configuration/buildFlags.ts";
import { useAppStore } from "../session/AppContext.ts";
import type { AppState } from "../session/store/createAppStore.ts";
import { findDataLevel, findPageLevel } from "./accessLevels.ts";
import { RESOURCE_TYPE } from "./RESOURCE_TYPE.ts";

const { VIEW, EDIT, DELETE } = PERMISSION_LEVEL;

/** For `useAppStore`. */
export const isOrgAdmin = (state: AppState): boolean => state.evaluatedPermission.isOrgAdmin;
export const isBranchAdmin = (state: AppState): boolean => state.evaluatedPermission.isBranchAdmin;

/** For `useAppStore`: whether the member sees the figures of the whole branch, and not their own alone. */
export const seesBranchFigures = (state: AppState): boolean =>
  findPageLevel(PERMISSION_KEY.reporting, state.evaluatedPermission) >= VIEW;

/** Asked about a whole page, by its route. */
export function useCanUserAccessThisPage({ href }: { href?: ROUTES }) {
  const key = href && ROUTE_METADATA[href].resourceType;
  const permissionLevel = useAppStore((state) => findPageLevel(key, state.evaluatedPermission));
  return {
    canView: permissionLevel >= VIEW,
    canEdit: permissionLevel >= EDIT,
    canDelete: permissionLevel >= DELETE,
    permissionLevel,
    isDemoDisabled: href !== undefined && DEMO_DISABLED,
  };
}

/** Asked about a set of data, wherever it is shown. */
export function useAccessControl({ resourceType }: { resourceType?: RESOURCE_TYPE }) {
  const permission = useAppStore((state) => state.evaluatedPermission);
  return {
    permissionLevel: findDataLevel(resourceType, permission),
    allReportPermissionLevel: findDataLevel(RESOURCE_TYPE.REPORTING, permission),
    ownReportPermissionLevel: findDataLevel(RESOURCE_TYPE.REPORTING_SELF, permission),
  };
}

export const useCommissionPermissions = () => ({
  canViewCommissionValues: useAppStore((state) => state.evaluatedPermission.canViewCommissionValues),
});

/** No page is closed in demonstrations. */
export const useDemoDisabled = (_page: { href?: ROUTES }): boolean => false;
