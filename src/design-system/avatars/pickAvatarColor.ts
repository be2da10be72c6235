/**
 * The order counts: `pickAvatarColor` picks by position, so adding, removing or moving an entry
 * gives existing keys other colours.
 */
export const AVATAR_PALETTE = [
  "#5ba5d6",
  "#5dd48f",
  "#b45e55",
  "#a57eb5",
  "#f39c12",
  "#1abc9c",
  "#7097bd",
  "#e2dab9",
  "#e67e22",
  "#27ae60",
] as const;

/** Always the same colour for the same text. */
export function pickAvatarColor({ randomKey }: { randomKey: string }): string {
  // An empty key leaves the sum at 0 and gets the first colour.
  let sum = 0;
  for (let index = 0; index < randomKey.length; index++) sum += randomKey.charCodeAt(index);
  return AVATAR_PALETTE[sum % AVATAR_PALETTE.length] ?? AVATAR_PALETTE[0];
}
