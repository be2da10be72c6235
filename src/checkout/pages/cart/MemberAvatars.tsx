/*
 * Shows members as a group of small avatars that is announced as one image, labelled with their
 * names joined by commas; without members it draws nothing.
 */
import type { ServingMember } from "../../../../contracts/records/CheckoutCart.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { UserAvatar } from "../../../design-system/avatars/UserAvatar.tsx";
import styles from "./cart.module.css";

export interface MemberAvatarsProps {
  members: readonly ServingMember[];
}

export function MemberAvatars({ members }: MemberAvatarsProps) {
  if (members.length === 0) return null;
  // The spread comes last, so a userFirstName that the member already has replaces the name.
  const users = members.map((member) => ({ userFirstName: member.name, ...member }));
  return (
    <div className={styles.avatars} role="img" aria-label={users.map(getMemberName).join(", ")}>
      {users.map((user) => (
        <UserAvatar key={user.userId} user={user} size="small" />
      ))}
    </div>
  );
}
