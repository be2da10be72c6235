/*
 * Shows a member's avatar and, unless hidden, their name, either as a link to their page or as
 * plain text. The member may be known only in part: without a userId the link ends in "-".
 */
import type { Member } from "../../../contracts/records/Member.ts";
import { getMemberName } from "../../../rules/getMemberName.ts";
import { buildTeamDetailsLink } from "../../core/addresses/recordLinks.ts";
import type { AvatarSize } from "../../design-system/avatars/avatarSize.ts";
import { UserAvatar } from "../../design-system/avatars/UserAvatar.tsx";
import { Link } from "../../design-system/links/Link.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./MemberCard.module.css";

export interface MemberCardProps {
  user: Partial<Member>;
  /** The name alone, where there is no way on. */
  disableLink?: boolean;
  hideName?: boolean;
  /**
   * Sets the avatar's size, and the text style only of a name without a link.
   */
  size?: AvatarSize;
}

/**
 * Text style for each avatar size. A new size needs an entry here, or the lookup below no longer
 * type-checks.
 */
const TEXT_PRESETS = { small: "p", medium: "pLarge", large: "h5" } as const;

/** Who of the team it is, with the way to their page. */
export function MemberCard({ user, disableLink, hideName, size = "small" }: MemberCardProps) {
  const name = getMemberName(user);
  return (
    <div className={styles.card}>
      <UserAvatar user={user} size={size} />
      {hideName ? null : disableLink ? (
        <Text $preset={TEXT_PRESETS[size]} $clampTextRow={1}>
          {name}
        </Text>
      ) : (
        <Link href={buildTeamDetailsLink({ id: user.userId || "-" })}>{name}</Link>
      )}
    </div>
  );
}
