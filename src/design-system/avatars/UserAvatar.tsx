/*
 * Shows a member's picture, or hands over to `InitialsAvatar` when no picture address is given. An
 * address that fails to load is replaced in the DOM itself, without a render, by a placeholder
 * drawing.
 */
import { useTranslation } from "react-i18next";
import type { Member } from "../../../contracts/records/Member.ts";
import styles from "./avatar.module.css";
import { AVATAR_SIZES, type AvatarSize } from "./avatarSize.ts";
import { InitialsAvatar, type InitialsAvatarProps } from "./InitialsAvatar.tsx";

const PLACEHOLDER = "/illustrations/member.svg";

export type UserAvatarProps = {
  user?: (InitialsAvatarProps["user"] & Pick<Member, "profileImageUrl">) | undefined;
  size?: AvatarSize;
};

export function UserAvatar({ user = {}, size = "medium" }: UserAvatarProps) {
  const { t } = useTranslation();
  if (!user.profileImageUrl) return <InitialsAvatar user={user} size={size} />;
  const length = AVATAR_SIZES[size];
  return (
    <img
      ref={replaceWhenMissing}
      src={user.profileImageUrl}
      alt={t("Profile")}
      loading="lazy"
      className={styles.picture}
      style={{ width: length, height: length }}
    />
  );
}

/**
 * React calls this once per element, because the function keeps its identity between renders; the
 * one listener also serves later addresses.
 */
function replaceWhenMissing(picture: HTMLImageElement | null) {
  picture?.addEventListener("error", () => {
    // The attribute is compared, as the `src` property reads as an absolute address. Without the
    // check, a placeholder that fails would set itself again and again.
    if (picture.getAttribute("src") !== PLACEHOLDER) picture.src = PLACEHOLDER;
  });
}
