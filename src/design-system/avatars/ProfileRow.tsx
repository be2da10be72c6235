/*
 * Draws a person as a row of avatar, name and contact. The member record comes first, and the
 * identity user fills in what it lacks. The same content is wrapped in a button or a plain block,
 * depending on `onPress`.
 */
import clsx from "clsx";
import type { Member } from "../../../contracts/records/Member.ts";
import { getMemberName } from "../../../rules/getMemberName.ts";
import type { IdentityUser } from "../../core/identity/IdentityUser.ts";
import { InlineText } from "../typography/InlineText.tsx";
import type { AvatarSize } from "./avatarSize.ts";
import { getIdentityFullName } from "./getIdentityFullName.ts";
import styles from "./ProfileRow.module.css";
import { UserAvatar } from "./UserAvatar.tsx";

export type ProfileRowProps = {
  user?: Member | undefined;
  /** Shown where there is no member; the e-mail also where a member has no contacts. */
  cognitoUser?: IdentityUser | null;
  size?: AvatarSize;
  $colorTheme?: "default" | "subtle";
  onPress?: () => void;
};

/** Who somebody is, at a glance. */
export function ProfileRow({ user, cognitoUser, size = "medium", $colorTheme, onPress }: ProfileRowProps) {
  const isSmall = size === "small";
  // With neither source, an empty object is passed, so the lookup does not have to deal with null.
  const name = user ? getMemberName(user) : getIdentityFullName(cognitoUser ?? {});
  // The first one that is not empty wins: a member with an empty e-mail and a phone number shows
  // the phone number, even if the identity has an e-mail.
  const contact = user?.userEmail || user?.userPhoneNo || cognitoUser?.email;
  const content = (
    <>
      <UserAvatar user={user} size={size} />
      <span className={styles.texts}>
        <InlineText $preset={isSmall ? "p" : "h5"} className={styles.line}>
          {name}
        </InlineText>
        <InlineText $preset={isSmall ? "subtitle" : "p"} $colorTheme="subtle" className={styles.line}>
          {contact}
        </InlineText>
      </span>
    </>
  );
  const className = clsx(styles.row, $colorTheme === "subtle" && styles.subtle);
  // Without a handler the row must not take keyboard focus as a button would. The explicit button
  // type keeps a press from submitting a form around it.
  return onPress ? (
    <button type="button" className={clsx(className, styles.press)} onClick={onPress}>
      {content}
    </button>
  ) : (
    <div className={className}>{content}</div>
  );
}
