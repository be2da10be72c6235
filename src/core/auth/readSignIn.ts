// The sign-in that the identity client keeps on this device.

/** No more of the token than tells it from another: what names a sign-in must not open it. */
const TOKEN_END = -12;

/**
 * Names the sign-in: the person's username, and what tells it from a later one. Empty while nobody is signed in or the
 * sign-in is being ended, and undefined where the browser forbids storage: the client then keeps the sign-in in this
 * page alone.
 */
export function readSignIn(): string | undefined {
  try {
    const { username, tokenKey } = findLastUser();
    const token = localStorage.getItem(tokenKey);
    return token ? `${username} ${token.slice(TOKEN_END)}` : "";
  } catch {
    return undefined;
  }
}

export function hasSignedInSince(signIn: string | undefined): boolean {
  const current = readSignIn();
  return Boolean(current) && current !== signIn;
}

/** Takes away what the identity client gets new tokens with. */
export function takeRefreshToken(): string | undefined {
  try {
    const { tokenKey } = findLastUser();
    const token = localStorage.getItem(tokenKey);
    localStorage.removeItem(tokenKey);
    return token ?? undefined;
  } catch {
    return undefined;
  }
}

function findLastUser() {
  const key = Object.keys(localStorage).find((name) => name.endsWith(".LastAuthUser")) ?? "";
  const username = localStorage.getItem(key) ?? "";
  return { username, tokenKey: key.replace("LastAuthUser", `${username}.refreshToken`) };
}
