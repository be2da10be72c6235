/** Holds wherever neither the business nor the device names a zone. */
export const DEFAULT_TIME_ZONE = "Asia/Kuala_Lumpur";
