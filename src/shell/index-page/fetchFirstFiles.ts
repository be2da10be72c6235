import { mayBeSignedIn } from "../../core/auth/mayBeSignedIn.ts";

export interface FirstFiles {
  frame: string[];
  /** The page that most people begin with. */
  home: string[];
  signIn: string[];
}

/** Asks for the code of the first screen while the program itself is still on its way. */
export function fetchFirstFiles({ frame, home, signIn }: FirstFiles): void {
  const isAtHome = /^\/(home)?$/.test(location.pathname);
  const signedIn = isAtHome ? [...frame, ...home] : frame;
  for (const file of mayBeSignedIn() ? signedIn : signIn) {
    const link = document.createElement("link");
    link.rel = file.endsWith(".js") ? "modulepreload" : "preload";
    if (link.rel === "preload") link.as = "style";
    link.crossOrigin = "";
    link.href = file;
    document.head.append(link);
  }
}
