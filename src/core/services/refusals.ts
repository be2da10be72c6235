// Tells whoever looks after the session that a service has refused a call: with 401 it may have ended, with 403 the
// rights in it may be old.

type Listener = (status: number) => void;

const listeners = new Set<Listener>();

export function followRefusals(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function noteRefusal({ ok, status }: Response): void {
  if (!ok) for (const listener of listeners) listener(status);
}
