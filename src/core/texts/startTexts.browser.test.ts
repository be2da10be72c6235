/*
 * Starts separate i18next instances through loadTexts and checks which text files are fetched and
 * which words come out. Unless a test replaces fetch, the real files are requested, so the
 * expected words depend on the locale files. Two tests break the network on purpose, to see that
 * English or the bare key stands in.
 */
import { createInstance } from "i18next";
import { afterEach, expect, test, vi } from "vitest";
import { logger } from "../logging/logger.ts";
import { LOCALE_PREFERENCES_KEY, readInterfaceLanguage } from "./readInterfaceLanguage.ts";
import { loadTexts } from "./startTexts.ts";

afterEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
});

/**
 * The spy is set before loadTexts, so that it sees the requests of the start itself. It lets them
 * through. Only files of the "app" set are returned, sorted, because the order of requests does
 * not matter.
 */
async function startWith(stored: string | null) {
  if (stored !== null) localStorage.setItem(LOCALE_PREFERENCES_KEY, stored);
  const texts = createInstance();
  const fetched = vi.spyOn(window, "fetch");
  await loadTexts(texts, readInterfaceLanguage());
  const files = fetched.mock.calls
    .map(([address]) => new URL(String(address), location.href).pathname)
    .filter((file) => file.includes("/app."));
  return { texts, files: files.sort() };
}

const EN = "/locales/en/app.json";

// "my" is an earlier name of ms-MY. "th" is a known language without texts: its address is empty,
// so nothing is fetched for it and English shows. "fr" is not known, so the language itself
// becomes English.
test.each([
  [null, "en", "Cancel", [EN]],
  ["", "en", "Cancel", [EN]],
  ['"zh-CN"', "zh-CN", "取消", [EN, "/locales/zh-CN/app.json"]],
  ["my", "ms-MY", "Batal", [EN, "/locales/ms-MY/app.json"]],
  ["th", "th", "Cancel", [EN]],
  ["fr", "en", "Cancel", [EN]],
])("stored as %s, the dashboard starts in %s", async (stored, language, text, files) => {
  const started = await startWith(stored);
  expect(started.texts.language).toBe(language);
  expect(started.texts.t("Cancel")).toBe(text);
  expect(started.files).toEqual(files);
});

test("a switch to an earlier name of a language brings its texts, and values are inserted as they are", async () => {
  const { texts } = await startWith("en");
  expect(texts.t("EditFieldd", { field: "<b> & 'c'" })).toBe("Edit <b> & 'c'");
  expect(texts.t("SearchNothing...")).toBe("SearchNothing...");
  // "cn" has no file of its own. Its fallback list leads to zh-CN, whose texts are then loaded.
  await texts.changeLanguage("cn");
  expect(texts.t("Cancel")).toBe("取消");
});

test("a language chosen without a network reads English, and has its own words once they arrive", async () => {
  const { texts } = await startWith("en");
  // Fails the request of the switch itself. After the start i18next no longer retries, so
  // changeLanguage resolves at once and fetchAside goes on asking every 3 seconds.
  const fetched = vi.spyOn(window, "fetch").mockRejectedValue(new TypeError("Failed to fetch"));
  await texts.changeLanguage("zh-CN");
  expect([texts.language, texts.t("Cancel")]).toEqual(["zh-CN", "Cancel"]);
  expect(texts.t("BookingsToday")).toBe("Bookings today");
  // Screens would wait for a set that is on its way, and lose what is typed on them.
  const isReadable = vi.fn(() => texts.hasLoadedNamespace("app"));
  // From here the retries fail too, but each first notes whether the set counts as loaded while
  // its request is under way.
  fetched.mockImplementation(async () => {
    isReadable();
    throw new TypeError("Failed to fetch");
  });
  await expect.poll(() => isReadable.mock.results[0]?.value, { timeout: 10_000 }).toBe(true);
  // With the real fetch back, the next retry brings the Chinese texts. The wait of 10 seconds
  // leaves room for the delay of 3.
  fetched.mockRestore();
  await expect.poll(() => texts.t("Cancel"), { timeout: 10_000 }).toBe("取消");
});

test("a page can ask for a set of its own", async () => {
  const { texts } = await startWith("en");
  await texts.loadNamespaces("audit");
  expect(texts.hasResourceBundle("en", "audit")).toBe(true);
});

test("without its text files the dashboard starts all the same, and the failure is reported", async () => {
  const error = vi.spyOn(logger, "error");
  // A 404 is not asked for again, neither by i18next nor by fetchAside, so the start does not
  // hang.
  vi.spyOn(window, "fetch").mockImplementation(async () => new Response("", { status: 404 }));
  const texts = createInstance();
  await loadTexts(texts, "en");
  expect(texts.t("Cancel")).toBe("Cancel");
  expect(error.mock.calls[0]?.[0]).toBe("🌐 i18n initialization failed:");
});
