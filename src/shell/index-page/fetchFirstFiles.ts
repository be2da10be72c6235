import { mayBeSignedIn } from "../../core/auth/mayBeSignedIn.ts";
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";
import { listTextFiles } from "../../core/texts/listTextFiles.ts";
import { readInterfaceLanguage } from "../../core/texts/readInterfaceLanguage.ts";

export interface FirstFiles {
  frame: string[];
  /** The page that most people begin with. */
  home: string[];
  /** The addresses of all other pages. */
  elsewhere: string[];
  signIn: string[];
}

/** Asks for the code and the texts of the first screen while the program itself is still on its way. */
export function fetchFirstFiles({ frame, home, elsewhere, signIn }: FirstFiles): void {
  const isAtHome = /^\/(home)?$/.test(location.pathname);
  const signedIn = [...frame, ...(isAtHome ? home : elsewhere)];
  for (const file of new Set(mayBeSignedIn() ? signedIn : signIn)) {
    document.head.append(file.endsWith(".svg") ? readAhead(file) : fetchAhead(file));
  }
  const languages = new Set([LANGUAGE.EN, readInterfaceLanguage()]);
  document.head.append(...[...languages].flatMap(listTextFiles).map(fetchAhead));
}

function fetchAhead(file: string) {
  const link = document.createElement("link");
  link.rel = file.endsWith(".js") ? "modulepreload" : "preload";
  if (link.rel === "preload") link.as = file.endsWith(".css") ? "style" : "fetch";
  link.crossOrigin = "";
  link.href = file;
  return link;
}

/** No link fetches a sprite, only a use of it. Icons that come after the menus would have them laid out twice. */
function readAhead(sprite: string) {
  const use = document.createElementNS("http://www.w3.org/2000/svg", "use");
  use.setAttribute("href", `${sprite}#home`);
  return use;
}
