/** Where the local platform plays the booking site for its preview. */
export const MINI_SITE_PREVIEW_ADDRESS = "/platform/mini-site";
