/** Local storage keeps here whom the push service sends to on this device, by business and member. */
export const PUSH_LINK_KEY = "orvella-push-link";
