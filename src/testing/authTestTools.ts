// For tests: a visitor of the signed-out pages, and the local platform's side of them.
import { QueryClient } from "@tanstack/react-query";
import { type AuthState, createAuthStore } from "../core/auth/createAuthStore.ts";
import { revokeSignIn } from "../core/auth/leftSignIn.ts";
import { signOut } from "../core/identity/identityClient.ts";

export const PASSWORD = "Orchid-2026";
export const NEW_PASSWORD = "Jasmine-2027";

export const makeEmail = () => `${crypto.randomUUID()}@salon.example`;

export function visit(queryClient = new QueryClient()) {
  /** The addresses that the flows lead to; one that loads the whole page afresh begins with "!". */
  const path: string[] = [];
  const store = createAuthStore({
    navigate: (address) => void path.push(address),
    openPage: (address) => void path.push(`!${address}`),
    queryClient,
    isDemo: false,
  });
  return {
    store,
    path,
    do: store.getState(),
    get state(): AuthState {
      return store.getState();
    },
    get toasts(): string[] {
      return store.getState().toasts.map(({ toastId }) => toastId);
    },
  };
}

/** Everybody leaves, and the device is as new. */
export async function leaveDevice(): Promise<void> {
  // As the dashboard does: a renewal that is refused later would take the next person's tokens away.
  await revokeSignIn();
  await signOut();
  localStorage.clear();
  sessionStorage.clear();
}

export async function addAccount(account: object = {}): Promise<string> {
  const email = makeEmail();
  await openSession({ email, password: PASSWORD, ...account });
  return email;
}

export async function openSession(order: object): Promise<Record<string, string>> {
  const answer = await fetch("/platform/session", { method: "POST", body: JSON.stringify(order) });
  return answer.json();
}

/** As the person does on another device. */
export async function endEverySession(): Promise<void> {
  const token = Object.entries<string>(localStorage).find(([key]) => key.endsWith(".accessToken"))?.[1];
  const headers = { "X-Amz-Target": "AWSCognitoIdentityProviderService.GlobalSignOut" };
  await fetch("/identity", { method: "POST", headers, body: JSON.stringify({ AccessToken: token }) });
}

export async function readCode(email: string): Promise<string> {
  const answer = await fetch(`/platform/outbox?format=json&to=${encodeURIComponent(email)}`);
  return (await answer.json())[0].code;
}

const DEMO_BUSINESS_ID = "seri-melati";

/** The owner of the demo business invites this address; answers the member that waits for the person. */
export async function invite(userEmail: string) {
  const session = await openSession({ email: "aisyah@orvella.example" });
  const token = Object.entries(session).find(([key]) => key.endsWith(".idToken"))?.[1];
  const answer = await fetch(`/services/business/business/${DEMO_BUSINESS_ID}/users/create`, {
    method: "PUT",
    headers: { Authorization: `Bearer ${token}` },
    body: JSON.stringify({ data: { userEmail, accAccess: true }, options: { operation: "create" } }),
  });
  return (await answer.json()).user;
}
