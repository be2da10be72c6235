import { PERMISSION_LEVEL, type Permissions } from "../../../contracts/permissions.ts";

/** What the person may see and do in the branch at hand. The services decide for themselves. */
export interface EvaluatedPermission {
  /** Works for the maker of the dashboard. */
  isZentrikAdmin: boolean;
  isOrgAdmin: boolean;
  /** Of the branch at hand. */
  isBranchAdmin: boolean;
  canViewCommissionValues: boolean;
  /** Null is no access to anything. */
  permissions: Permissions | null;
}

export const DEFAULT_EVALUATED_PERMISSION: EvaluatedPermission = {
  isZentrikAdmin: false,
  isOrgAdmin: false,
  isBranchAdmin: false,
  canViewCommissionValues: false,
  permissions: null,
};

const { DELETE } = PERMISSION_LEVEL;

/** Administrators see everything, customers' contacts among it. */
export const FULL_PERMISSIONS: Permissions = {
  pos: true,
  reporting: DELETE,
  reporting_self: DELETE,
  payment: DELETE,
  payment_self: DELETE,
  customers: DELETE,
  catalogues: DELETE,
  booking_self: DELETE,
  booking_all: DELETE,
  members: DELETE,
  expenses: DELETE,
  tools: DELETE,
  commissions: { view_comms_value: true },
};
