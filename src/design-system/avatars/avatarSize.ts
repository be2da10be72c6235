/**
 * Ties each size name to the side length of an avatar.
 */
export const AVATAR_SIZES = { small: "28px", medium: "40px", large: "60px" } as const;
export type AvatarSize = keyof typeof AVATAR_SIZES;
