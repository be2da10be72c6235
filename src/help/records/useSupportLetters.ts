// What people write to the support. It waits for them while they look at the page that it is about.
import { create } from "zustand";
import { joinSignOut } from "../../core/auth/signOutSteps.ts";
import type { SupportKind } from "./supportMessages.ts";

interface SupportLetter {
  text: string;
  /** Handed to WhatsApp as it stands. */
  isSent: boolean;
}

export const useSupportLetters = create<Partial<Record<SupportKind, SupportLetter>>>(() => ({}));

/** One that was sent is done with: the next begins anew. */
export function beginLetter(kind: SupportKind): void {
  if (useSupportLetters.getState()[kind]?.isSent) useSupportLetters.setState({ [kind]: undefined });
}

joinSignOut({ stop: () => useSupportLetters.setState({}, true) });
