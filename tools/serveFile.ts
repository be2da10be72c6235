// Answers a request with a file of the built dashboard, as a web server of a deployment would.
import { readFile, stat } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, sep } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";

const CONTENT_TYPES: Record<string, string> = {
  ".css": "text/css; charset=utf-8",
  ".html": "text/html; charset=utf-8",
  ".ico": "image/x-icon",
  ".jpg": "image/jpeg",
  ".js": "text/javascript; charset=utf-8",
  ".json": "application/json",
  ".mjs": "text/javascript; charset=utf-8",
  ".mp3": "audio/mpeg",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".ttf": "font/ttf",
  ".txt": "text/plain; charset=utf-8",
  ".wasm": "application/wasm",
  ".webmanifest": "application/manifest+json",
  ".webp": "image/webp",
  ".woff2": "font/woff2",
};
/** Not the PDF fonts: compressing their 35 MB would hold up every other file. */
const COMPRESSIBLE = /^text|json|svg|wasm/;

const COMPRESS = {
  br: (content: Buffer) =>
    promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }),
  gzip: promisify(gzip),
};
type Encoding = keyof typeof COMPRESS;
/**
 * Holds promises, not finished buffers, so requests that come while a file is still being
 * compressed share the same work.
 */
const compressed = new Map<string, Promise<Buffer>>();

export async function serveFile(
  folder: string,
  incoming: IncomingMessage,
  outgoing: ServerResponse,
): Promise<void> {
  if (incoming.method !== "GET" && incoming.method !== "HEAD") return refuse(outgoing, 405);
  const file = await findFile(folder, incoming.url ?? "/");
  if (file === undefined) return refuse(outgoing, 404);

  const { size, mtimeMs } = await stat(file);
  // Size and time of change in base 36: a file of 11 bytes begins with W/"b-. The tag is weak
  // because the plain and the compressed forms of a file share it.
  const version = `W/"${size.toString(36)}-${Math.floor(mtimeMs).toString(36)}"`;
  const type = CONTENT_TYPES[extname(file)] ?? "application/octet-stream";
  // Names in assets/ carry a hash of their content; whatever keeps its name is asked for again each time.
  const isHashed = file.startsWith(join(folder, "assets", sep));
  // The 304 answer carries these too. Vary keeps a cache from handing a compressed body to a
  // client that did not ask for one.
  const headers = {
    "Cache-Control": isHashed ? "public, max-age=31536000, immutable" : "no-cache",
    "Content-Type": type,
    ETag: version,
    Vary: "Accept-Encoding",
  };
  // The header is compared as a whole, so a list of several tags gets the full answer.
  if (incoming.headers["if-none-match"] === version) {
    outgoing.writeHead(304, headers).end();
    return;
  }
  // The ^ in the pattern belongs to "text" alone, so image/svg+xml and application/manifest+json
  // match as well.
  const encoding = COMPRESSIBLE.test(type) ? chooseEncoding(incoming) : undefined;
  // For a HEAD request Node sends the headers, with the length, and leaves the body out.
  if (encoding === undefined) {
    const body = await readFile(file);
    outgoing.writeHead(200, { ...headers, "Content-Length": body.length }).end(body);
    return;
  }
  const body = await compress(file, version, encoding);
  outgoing.writeHead(200, { ...headers, "Content-Encoding": encoding, "Content-Length": body.length });
  outgoing.end(body);
}

/** An address without a file ending is a page of the dashboard, which finds its own way from index.html. */
async function findFile(folder: string, url: string): Promise<string | undefined> {
  const path = readPath(url);
  if (path === undefined) return undefined;
  // The path is decoded by now, so join resolves ".." however it was written: /..%2fsecret.txt
  // ends up beside the folder.
  const file = join(folder, path);
  // The separator at the end matters: without it, a neighbour such as dist-old would count as
  // inside dist.
  if (!file.startsWith(join(folder, sep))) return undefined;
  // A folder is no file either: "/" comes to the folder itself, has no ending, and so gets
  // index.html.
  const isFile = await stat(file).then(
    (entry) => entry.isFile(),
    () => false,
  );
  if (isFile) return file;
  return extname(path) === "" ? join(folder, "index.html") : undefined;
}

function readPath(url: string): string | undefined {
  try {
    // The query is cut off before decoding, so an escaped question mark stays part of the name.
    return decodeURIComponent(url.replace(/[?#].*$/s, ""));
  } catch {
    return undefined;
  }
}

function chooseEncoding(incoming: IncomingMessage): Encoding | undefined {
  // A missing header becomes the text "undefined", which names neither encoding, so the file goes
  // out uncompressed.
  const accepted = String(incoming.headers["accept-encoding"]);
  // The order of this list decides, not the client's.
  return (["br", "gzip"] as const).find((encoding) => accepted.includes(encoding));
}

function compress(file: string, version: string, encoding: Encoding): Promise<Buffer> {
  // The version is part of the key, so a file that has changed is compressed anew.
  const key = `${encoding} ${version} ${file}`;
  const known = compressed.get(key);
  if (known !== undefined) return known;
  const work = readFile(file).then(COMPRESS[encoding]);
  compressed.set(key, work);
  return work;
}

function refuse(outgoing: ServerResponse, status: number): void {
  outgoing
    .writeHead(status, { "Content-Type": "text/plain" })
    .end(status === 404 ? "Not found" : "Not allowed");
}
