/*
 * Draws the initials of a member or a customer by working out the name and color that `Initials`
 * needs.
 */
import type { Member } from "../../../contracts/records/Member.ts";
import { getMemberName, getUserFullName } from "../../../rules/getMemberName.ts";
import type { AvatarSize } from "./avatarSize.ts";
import { Initials } from "./Initials.tsx";
import { pickAvatarColor } from "./pickAvatarColor.ts";

export type InitialsAvatarProps = {
  user: Pick<Member, "userFirstName" | "userLastName" | "userColor"> & Partial<Pick<Member, "userEmail">>;
  size: AvatarSize;
};

export function InitialsAvatar({ user, size }: InitialsAvatarProps) {
  // Customers have one, too, and may have no name.
  const name = user.userEmail ? getMemberName(user) : getUserFullName(user);
  // An empty `userColor` counts as none, so the color is then picked by the name.
  return <Initials name={name} color={user.userColor || pickAvatarColor({ randomKey: name })} size={size} />;
}
