/** The user pool that the local platform plays; a deployment names its own instead. */
export const LOCAL_USER_POOL = {
  id: "ap-southeast-1_orvella",
  clientId: "orvella-dashboard",
} as const;
