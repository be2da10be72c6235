import { MemberCard, type MemberCardProps } from "./MemberCard.tsx";

export interface MemberCardSmallProps extends Pick<MemberCardProps, "hideName"> {
  user?: MemberCardProps["user"] | undefined;
}

/** For a member who may be gone. */
export const MemberCardSmall = ({ user = {}, hideName }: MemberCardSmallProps) => (
  <MemberCard user={user} hideName={hideName} />
);
