/**
 * Names the sign-in that the identity client keeps on this device: the person's username, and what tells it from a
 * later one. Empty while nobody is signed in, and undefined where the browser forbids storage: the client then keeps
 * the sign-in in this page alone.
 */
export function readSignIn(): string | undefined {
  try {
    const lastUser = Object.keys(localStorage).find((key) => key.endsWith(".LastAuthUser"));
    if (lastUser === undefined) return "";
    const username = localStorage.getItem(lastUser);
    return `${username} ${localStorage.getItem(lastUser.replace("LastAuthUser", `${username}.refreshToken`))}`;
  } catch {
    return undefined;
  }
}

export function hasSignedInSince(signIn: string | undefined): boolean {
  const current = readSignIn();
  return Boolean(current) && current !== signIn;
}
