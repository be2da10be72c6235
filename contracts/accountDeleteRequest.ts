/** Taken on the dashboard's own origin, from anybody. */
export const ACCOUNT_DELETE_REQUEST_PATH = "/api/account/delete-request";

export interface AccountDeleteRequest {
  email: string;
  reason: string;
}
