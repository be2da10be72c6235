/**
 * Names the sign-in that the identity client keeps on this device: the person's username, and what tells it from a
 * later one. Empty while nobody is signed in.
 */
export function readSignIn(): string {
  try {
    const lastUser = Object.keys(localStorage).find((key) => key.endsWith(".LastAuthUser"));
    if (lastUser === undefined) return "";
    const username = localStorage.getItem(lastUser);
    return `${username} ${localStorage.getItem(lastUser.replace("LastAuthUser", `${username}.refreshToken`))}`;
  } catch {
    return ""; // Without storage no sign-in outlives the page.
  }
}

export function hasSignedInSince(signIn: string): boolean {
  const current = readSignIn();
  return current !== "" && current !== signIn;
}
