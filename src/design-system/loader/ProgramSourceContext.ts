import { createContext } from "react";

interface ProgramSource {
  isOnline: boolean;
  /** The next start takes the version that the server has, and no earlier one that this device keeps. */
  startServedNext(): Promise<void>;
}

/** Where missing code can come from. The shell knows, and tells the kit. */
export const ProgramSourceContext = createContext<ProgramSource>({
  isOnline: true,
  startServedNext: async () => {},
});
