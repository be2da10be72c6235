// Runs beside the pages and keeps the built files on this device, so that the dashboard starts at once and without
// a network. A new version waits until the person agrees. It is a program of its own: it imports nothing but types.
import type { BuildVersion } from "../../core/updates/VERSION.ts";
import type { WorkerMessage } from "./WorkerMessage.ts";
import type { WorkerScope } from "./workerScope.ts";

declare const __BUILD_VERSION__: BuildVersion;
declare const self: WorkerScope;

const version = __BUILD_VERSION__;

/** Each version has files of its own. removeOldFiles.ts knows the name. */
const FILES = `dashboard-files-${version.timestamp}`;

const START_PAGE = "/";
const OUR_FOLDERS = /^\/(assets|fonts|icons|illustrations|locales|sounds)\//;
/** Their names change with their content. */
const HASHED = /^\/assets\//;
/** Addresses that the server answers by itself, and files. Whatever else somebody opens is a page. */
const NO_PAGE = /^\/(api|identity|platform|services)\/|\.\w+$/;

/** Shown when nothing can be fetched any more. */
const ERROR_PICTURES = ["/illustrations/errors/offline-error.svg", "/illustrations/errors/bug-fix.svg"];

/** What is needed at every start, by its source. */
const START_SOURCES = /^(index\.html|src\/shell\/frame\/|src\/core\/identity\/|src\/home\/)/;
/** Where the pages of a group stand, if not in a folder of its name. */
const AREAS: Record<string, string> = {
  base: "home",
  catalogues: "catalogue",
  helps: "help",
  invoice: "payments",
};

self.addEventListener("install", (event) => event.waitUntil(install()));
self.addEventListener("activate", (event) => event.waitUntil(takeOver()));
self.addEventListener("message", (event) => event.waitUntil(obey(event.data as WorkerMessage)));
self.addEventListener("fetch", (event) => {
  const { method, mode, url } = event.request;
  const { origin, pathname } = new URL(url);
  if (method !== "GET" || origin !== location.origin) return;
  if (mode === "navigate") {
    if (!NO_PAGE.test(pathname)) event.respondWith(openPage(event.request));
  } else if (OUR_FOLDERS.test(pathname)) event.respondWith(openFile(pathname, event.request));
});

async function install(): Promise<void> {
  const built = await findBuiltFiles(START_SOURCES);
  const used = await listUsedFiles();
  await keep([START_PAGE, ...ERROR_PICTURES, ...built, ...used]);
}

async function takeOver(): Promise<void> {
  await self.clients.claim();
  await tellPages({ type: "SW_ACTIVATED", version });
}

async function obey(message: WorkerMessage): Promise<void> {
  switch (message.type) {
    case "SKIP_WAITING":
      return self.skipWaiting();
    case "NEW_SW_AVAILABLE":
      return tellPages(message);
    case "KEEP_FILES":
      return keep(message.files.filter((file) => OUR_FOLDERS.test(file)));
    case "PRELOAD_MODULE": {
      const area = AREAS[message.moduleName] ?? message.moduleName;
      return keep(await findBuiltFiles(new RegExp(`^src/${area}/`)));
    }
  }
}

async function tellPages(message: WorkerMessage): Promise<void> {
  for (const page of await self.clients.matchAll()) page.postMessage(message);
}

async function openPage(request: Request): Promise<Response> {
  const files = await caches.open(FILES);
  return (await files.match(START_PAGE)) ?? fetch(request);
}

async function openFile(path: string, request: Request): Promise<Response> {
  const files = await caches.open(FILES);
  // A tab that still runs the version before asks for that version's files.
  const kept = (await files.match(path)) ?? (HASHED.test(path) ? await caches.match(path) : undefined);
  if (kept !== undefined) return kept;
  const response = await fetch(request);
  if (isWhole(path, response)) await files.put(path, response.clone());
  // The server has moved on and this version cannot be completed any more: the next start takes the new one.
  else if (HASHED.test(path) && response.status === 404) await files.delete(START_PAGE);
  return response;
}

async function keep(paths: string[]): Promise<void> {
  const files = await caches.open(FILES);
  await Promise.all(
    [...new Set(paths)].map(async (path) => {
      if (await files.match(path)) return;
      const known = HASHED.test(path) ? await caches.match(path) : undefined;
      const response = known ?? (await fetch(path, HASHED.test(path) ? {} : { cache: "no-cache" }));
      if (isWhole(path, response)) await files.put(path, response);
    }),
  );
}

/** Some servers answer with the start page where a file is missing. */
const isWhole = (path: string, { status, redirected, headers }: Response) =>
  status === 200 &&
  !redirected &&
  (path === START_PAGE || !headers.get("Content-Type")?.startsWith("text/html"));

/** What the version before has kept beyond the start: the person's texts, and the pages that have not changed. */
async function listUsedFiles(): Promise<string[]> {
  const current = new Set(await findBuiltFiles(/^/));
  const names = (await caches.keys()).filter((name) => name.startsWith("dashboard-files-"));
  const requests = await Promise.all(names.map(async (name) => (await caches.open(name)).keys()));
  return requests
    .flat()
    .map(({ url }) => new URL(url).pathname)
    .filter((path) => !HASHED.test(path) || current.has(path));
}

interface BuiltFile {
  file: string;
  css?: string[];
  assets?: string[];
  imports?: string[];
}

/** The files of the sources that match, together with what they import. */
async function findBuiltFiles(sources: RegExp): Promise<string[]> {
  const response = await fetch("/.vite/manifest.json", { cache: "no-cache" });
  if (!response.ok) return []; // Some servers hide such files. What the pages load is kept all the same.
  const manifest: Record<string, BuiltFile> = await response.json();
  const names = new Set(Object.keys(manifest).filter((name) => sources.test(name)));
  // A set hands out what is added to it on the way.
  for (const name of names) for (const next of manifest[name]?.imports ?? []) names.add(next);
  return [...names].flatMap((name) => {
    const { file, css = [], assets = [] } = manifest[name] ?? { file: "" };
    return [file, ...css, ...assets].map((path) => `/${path}`);
  });
}
