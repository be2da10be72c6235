// What else has to happen when a person leaves, told by the modules that keep data of that person.
import { logger } from "../logging/logger.ts";

interface SignOutStep {
  /** Sends what still waits to be sent. Not called when the session has ended by itself. */
  send?(): Promise<unknown>;
  /** Ends everything that could write the person's data back. */
  stop?(): void;
  /** Takes the person off what goes on without this page. Not called when somebody else has signed in already. */
  unlink?(): Promise<unknown>;
}

const steps = new Set<SignOutStep>();

/** Returns how to leave again. */
export function joinSignOut(step: SignOutStep): () => void {
  steps.add(step);
  return () => void steps.delete(step);
}

export async function sendBeforeSignOut(): Promise<void> {
  await Promise.all([...steps].map((step) => quietly(() => step.send?.())));
}

export function stopBeforeSignOut(): void {
  for (const step of steps) void quietly(() => step.stop?.());
}

export function unlinkBeforeSignOut(): void {
  for (const step of steps) void quietly(() => step.unlink?.());
}

/** Nobody is kept from leaving. */
async function quietly(work: () => unknown): Promise<void> {
  try {
    await work();
  } catch (failure) {
    logger.error("A step of the sign-out failed", failure);
  }
}
