import styles from "./memberPage.module.css";
import { useTeamMemberDetailsContext } from "./TeamMemberDetailsContext.ts";

/** Only shows it: ProfilePictureCard changes it. */
export function MemberPicture() {
  const { user } = useTeamMemberDetailsContext();
  return (
    <div className={styles.picture}>
      <img src={user.profileImageUrl || "/illustrations/member.svg"} alt="" className={styles.portrait} />
    </div>
  );
}
