// Runs beside the pages and keeps the built files on this device, so that the dashboard starts at once and without
// a network. Each version has files of its own, and the pages say which one the next start takes: a new version
// waits until the person agrees. Workers need no hurry to replace each other, because each can serve any version.
// This is a program of its own: it imports only types.
import type { BuildVersion } from "../../core/updates/VERSION.ts";
import type { WorkerMessage } from "./WorkerMessage.ts";
import type { WorkerScope } from "./workerScope.ts";

declare const __BUILD_VERSION__: BuildVersion;
declare const self: WorkerScope;

/** The pages know these names from programFiles.ts. */
const OWN_FILES = `dashboard-files-${__BUILD_VERSION__.timestamp}`;
const CHOICE_ENTRY = "/dashboard-version";

const START_PAGE = "/";
const FILE_LIST = "/built-files.json";
const OUR_FOLDERS = /^\/(assets|fonts|icons|illustrations|locales|sounds)\//;
/** Their names change with their content. */
const HASHED = /^\/assets\//;
/** Too large to fetch before a PDF needs them. */
const PDF_FONT = /^\/fonts\/.+\.ttf$/;
/** Addresses that the server answers by itself, and files. Whatever else somebody opens is a page. */
const NO_PAGE = /^\/(api|identity|platform|services)\/|\.\w+$/;

/** Shown when nothing can be fetched any more. */
const ERROR_PICTURES = ["/illustrations/errors/offline-error.svg", "/illustrations/errors/bug-fix.svg"];
/** What is needed at every start, by its source. */
const START_SOURCES =
  /^(index\.html|src\/shell\/(frame\/|pages\/laterRoutes)|src\/core\/(identity\/|updates\/VERSION)|src\/home\/)/;
/** Where the pages of a group stand, if not in a folder of its name. */
const AREAS: Record<string, string> = {
  base: "home",
  catalogues: "catalogue",
  helps: "help",
  invoice: "payments",
};

self.addEventListener("install", (event) => event.waitUntil(install()));
self.addEventListener("activate", (event) => event.waitUntil(self.clients.claim()));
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
  await keep(OWN_FILES, await findBuiltFiles(START_SOURCES));
  await keep(OWN_FILES, [...ERROR_PICTURES, ...(await listUsedFiles())]).catch(() => {});
  // Comes last, because a version counts as kept once its start page is there.
  await keep(OWN_FILES, [START_PAGE]);
  for (const page of await self.clients.matchAll({ includeUncontrolled: true })) {
    page.postMessage({ type: "NEW_SW_AVAILABLE" } satisfies WorkerMessage);
  }
}

async function obey(message: WorkerMessage): Promise<void> {
  if (message.type === "KEEP_FILES") {
    const files = message.files.filter((file) => OUR_FOLDERS.test(file));
    await keep(await readFilesName(), files);
    // Somebody has emptied the caches, and no worker is installed anew while a tab holds on to it.
    const isComplete = await caches.match(START_PAGE, { cacheName: OWN_FILES });
    if (message.version === __BUILD_VERSION__.timestamp && !isComplete) await install();
  } else if (message.type === "PRELOAD_MODULE") {
    const area = AREAS[message.moduleName] ?? message.moduleName;
    await keep(await readFilesName(), await findBuiltFiles(new RegExp(`^src/${area}/`)));
  }
}

/** The version that starts next, by the name of its files. Empty: the one that the server has. */
async function readChoice(): Promise<string> {
  const choice = await caches.match(CHOICE_ENTRY);
  return choice === undefined ? OWN_FILES : choice.text();
}

const readFilesName = async () => (await readChoice()) || OWN_FILES;

async function openPage(request: Request): Promise<Response> {
  const chosen = await caches.match(START_PAGE, { cacheName: await readChoice() });
  return chosen ?? orKept(fetch(request), START_PAGE);
}

async function openFile(path: string, request: Request): Promise<Response> {
  const taken = readFilesName()
    .then((name) => caches.open(name))
    .then((files) => take(files, path, request));
  // A device whose storage is full keeps no more files, but shows them.
  return orKept(
    taken.catch(() => fetch(request)),
    path,
  );
}

/** Without a network, what any version has kept is better than nothing. */
async function orKept(network: Promise<Response>, path: string): Promise<Response> {
  try {
    return await network;
  } catch (failure) {
    const kept = await caches.match(path);
    if (kept === undefined) throw failure;
    return kept;
  }
}

async function keep(name: string, paths: string[]): Promise<void> {
  const files = await caches.open(name);
  const fetchAnew = (path: string) =>
    new Request(path, { cache: HASHED.test(path) ? "default" : "no-cache" });
  await Promise.all([...new Set(paths)].map((path) => take(files, path, fetchAnew(path))));
}

/** From the files, or into them. What has a hash in its name is the same in every version. */
async function take(files: Cache, path: string, request: Request): Promise<Response> {
  const kept = await files.match(path);
  if (kept !== undefined) return kept;
  const known = HASHED.test(path) ? await caches.match(path) : undefined;
  const response = known ?? (await fetch(request));
  if (isWhole(path, response)) await files.put(path, response.clone());
  return response;
}

/** Some servers answer with the start page where a file is missing. */
const isWhole = (path: string, { status, redirected, headers }: Response) =>
  status === 200 &&
  !redirected &&
  (path === START_PAGE || !headers.get("Content-Type")?.startsWith("text/html"));

/** What earlier versions have kept beyond the start: the person's texts, and the pages that have not changed. */
async function listUsedFiles(): Promise<string[]> {
  const current = new Set(await findBuiltFiles(/^/));
  const names = await caches.keys();
  const requests = await Promise.all(names.map(async (name) => (await caches.open(name)).keys()));
  return requests
    .flat()
    .map(({ url }) => new URL(url).pathname)
    .filter((path) => !PDF_FONT.test(path))
    .filter((path) => OUR_FOLDERS.test(path) && (!HASHED.test(path) || current.has(path)));
}

interface BuiltFile {
  file: string;
  css?: string[];
  assets?: string[];
  imports?: string[];
}

/** The files of the sources that match, together with what they import. */
async function findBuiltFiles(sources: RegExp): Promise<string[]> {
  const response = await fetch(FILE_LIST, { cache: "no-cache" });
  // What the pages load is kept all the same.
  if (!isWhole(FILE_LIST, response)) return [];
  const manifest: Record<string, BuiltFile> = await response.json();
  const names = new Set(Object.keys(manifest).filter((name) => sources.test(name)));
  // A set hands out what is added to it on the way.
  for (const name of names) for (const next of manifest[name]?.imports ?? []) names.add(next);
  return [...names].flatMap((name) => {
    const { file, css = [], assets = [] } = manifest[name] ?? { file: "" };
    return [file, ...css, ...assets].map((path) => `/${path}`);
  });
}
