// What the identity client reports by itself, such as a return from the hosted sign-in. Listening does not
// load the client.

export interface IdentityEvent {
  event: string;
  data?: unknown;
}

type Listener = (event: IdentityEvent) => void;

const listeners = new Set<Listener>();

/** Reported before anybody could listen. */
const unheard: IdentityEvent[] = [];

export function followIdentityEvents(listener: Listener): () => void {
  listeners.add(listener);
  for (const event of unheard.splice(0)) listener(event);
  return () => void listeners.delete(listener);
}

export function announceIdentityEvent(event: IdentityEvent): void {
  if (listeners.size === 0) unheard.push(event);
  for (const listener of listeners) listener(event);
}
