import type { Member } from "../../../contracts/records/Member.ts";
import { getUserFullName } from "../../core/session/rules/getUserFullName.ts";
import type { AvatarSize } from "./avatarSize.ts";
import { Initials } from "./Initials.tsx";
import { pickAvatarColor } from "./pickAvatarColor.ts";

export type InitialsAvatarProps = {
  user: Pick<Member, "userFirstName" | "userLastName" | "userColor">;
  size: AvatarSize;
};

export function InitialsAvatar({ user, size }: InitialsAvatarProps) {
  const name = getUserFullName(user);
  return <Initials name={name} color={user.userColor || pickAvatarColor({ randomKey: name })} size={size} />;
}
