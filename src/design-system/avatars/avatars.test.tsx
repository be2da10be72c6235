/*
 * Holds the avatars to exact colours, initials and texts. The colour functions are called
 * directly, while the components are rendered in a browser and read back through their text or
 * their `src`.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { CustomerInitialsAvatar } from "./CustomerInitialsAvatar.tsx";
import { getContrastTextColor } from "./getContrastTextColor.ts";
import { ProfileRow, type ProfileRowProps } from "./ProfileRow.tsx";
import { pickAvatarColor } from "./pickAvatarColor.ts";
import { UserAvatar } from "./UserAvatar.tsx";

const MEMBER = { userId: "u1", businessId: "b1", userEmail: "" };

// The character codes pick the place in the palette: "A" is 65, and 65 % 10 gives place 5; "AA" is
// 130, which gives place 0.
test.each([
  ["", "#5ba5d6"],
  ["A", "#1abc9c"],
  ["AA", "#5ba5d6"],
])("the avatar of '%s' is always %s", (randomKey, color) => {
  expect(pickAvatarColor({ randomKey })).toBe(color);
});

// The hash is optional, but five digits or a colour name do not match and get the default text
// token. "#8f82e7" has a luminance of about 0.28, below the limit of 0.5, so its text is white.
test.each([
  ["#ffffff", "#403D38"],
  ["FFEA9D", "#403D38"],
  ["#000", "#FFFFFF"],
  ["#8f82e7", "#FFFFFF"],
  ["#12345", "var(--color-text-default)"],
  ["lavender", "var(--color-text-default)"],
])("on %s texts are %s", (ground, text) => {
  expect(getContrastTextColor(ground)).toBe(text);
});

test.each([
  ["Grace  Lim", "GL"],
  ["Grace Lim Mei", "GL"],
  ["美玲", "美"],
  ["", ""],
])("the initials of '%s' are '%s'", async (customerName, initials) => {
  const { container } = await render(<CustomerInitialsAvatar customerName={customerName} />);
  expect(container.textContent).toBe(initials);
});

test("a picture that is missing gives way to a silhouette, and a new one gets its chance", async () => {
  const draw = (picture: string) => <UserAvatar user={{ ...MEMBER, profileImageUrl: picture }} />;
  const { getByRole, rerender } = await render(draw("/missing-picture.png"), { wrapper: GalleryStage });
  const picture = getByRole("img");
  await expect.element(picture).toHaveAttribute("src", "/illustrations/member.svg");
  // The element stays the same and now holds the placeholder. React writes `src` again because the
  // prop itself has changed.
  await rerender(draw("/app-icon-192.png"));
  await expect.element(picture).toHaveAttribute("src", "/app-icon-192.png");
});

const IDENTITY = { username: "u1", userId: "u1", email: "tan@salon.example", family_name: "Tan" };

// `textContent` runs all parts together without gaps: "MAMary Ann Lee" is the initials "MA"
// followed by the full name.
test.each<[ProfileRowProps, shown: string]>([
  [{ cognitoUser: IDENTITY }, "Tantan@salon.example"],
  [{ user: { ...MEMBER, userPhoneNo: "+60123" }, cognitoUser: IDENTITY }, "-+60123"],
  [{ user: { ...MEMBER, userLastName: "Tan" }, cognitoUser: IDENTITY }, "TTantan@salon.example"],
  [{ user: { ...MEMBER, userFirstName: "Mary Ann", userLastName: "Lee" } }, "MAMary Ann Lee"],
])("a profile of %o reads '%s'", async (props, shown) => {
  const { container } = await render(<ProfileRow {...props} />, { wrapper: GalleryStage });
  await expect.poll(() => container.textContent).toBe(shown);
});
