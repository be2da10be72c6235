// Gives every screen its texts in the person's language. Screens wait for them, so no key ever flashes.
import i18next, { type BackendModule, type i18n } from "i18next";
import { initReactI18next } from "react-i18next";
import { logger } from "../logging/logger.ts";
import { LANGUAGE } from "./LANGUAGE.ts";
import { addressTextFile, TEXT_SETS } from "./listTextFiles.ts";
import { readInterfaceLanguage } from "./readInterfaceLanguage.ts";

/** English stands in for texts that have not arrived. */
const FALLBACK_LANGUAGES = {
  cn: [LANGUAGE.CN, LANGUAGE.EN],
  my: [LANGUAGE.MY, LANGUAGE.EN],
  default: [LANGUAGE.EN],
};

const RETRY_DELAY_MS = 3000;
const NOT_FOUND = 404;

let started: Promise<void> | undefined;

/** Called before anything is drawn; resolves when the texts are there. */
export function startTexts(): Promise<void> {
  started ??= loadTexts(i18next, readInterfaceLanguage());
  return started;
}

export function loadTexts(texts: i18n, language: string): Promise<void> {
  texts.on("failedLoading", (failedLanguage: string, set: string, failure: Error) =>
    fetchAside(texts, failedLanguage, set, failure),
  );
  return new Promise((resolve) => {
    texts
      .use(textFiles)
      .use(initReactI18next)
      .init(
        {
          lng: language,
          load: "currentOnly",
          fallbackLng: FALLBACK_LANGUAGES,
          preload: [LANGUAGE.EN, language],
          ns: [...TEXT_SETS],
          defaultNS: "app",
          interpolation: { escapeValue: false },
          initAsync: false,
          react: {
            useSuspense: true,
            bindI18n: "languageChanged loaded",
            bindI18nStore: "added removed",
          },
        },
        (failure: unknown) => {
          // The start waits for its texts. Whoever chooses another language later sees at once that it is chosen.
          Object.assign(texts.services.backendConnector, { maxRetries: 0 });
          if (failure) logger.error("🌐 i18n initialization failed:", ...[failure].flat());
          resolve(texts.changeLanguage(language).then(() => {}));
        },
      );
  });
}

/** Screens read English meanwhile. Asked by i18next itself for the file, they would all stand behind their loader. */
function fetchAside(texts: i18n, language: string, set: string, failure: Error): void {
  if (failure.cause === NOT_FOUND) return;
  setTimeout(() => {
    fetchTexts(addressTextFile(language, set)).then(
      (found) => void texts.addResourceBundle(language, set, found),
      (nextFailure: Error) => fetchAside(texts, language, set, nextFailure),
    );
  }, RETRY_DELAY_MS);
}

const textFiles: BackendModule = {
  type: "backend",
  init() {},
  read(language, set, finish) {
    const address = addressTextFile(language, set);
    if (address === "") return finish(null, {});
    fetchTexts(address).then(
      (texts) => finish(null, texts),
      // The start waits for what may yet arrive: nothing does without a network, and never what is not there.
      (failure: Error) => finish(failure, navigator.onLine && failure.cause !== NOT_FOUND),
    );
  },
};

async function fetchTexts(address: string): Promise<Record<string, string>> {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`${address} was not answered`, { cause: response.status });
  return response.json();
}
