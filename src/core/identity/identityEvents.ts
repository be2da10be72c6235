// What the identity client reports by itself, such as a return from the hosted sign-in. Listening does not
// load the client.

export interface IdentityEvent {
  event: string;
  data?: unknown;
}

type Listener = (event: IdentityEvent) => void;

const listeners = new Set<Listener>();

export function followIdentityEvents(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function announceIdentityEvent(event: IdentityEvent): void {
  for (const listener of listeners) listener(event);
}
