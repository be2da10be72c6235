// What some documents need beside the reader: tables of Asian writing, symbols, and readers of scanned pages.
const ADDRESSES = import.meta.glob<string>(
  [
    "/node_modules/pdfjs-dist/cmaps/*.bcmap",
    "/node_modules/pdfjs-dist/standard_fonts/Foxit{Symbol,Dingbats}.pfb",
    "/node_modules/pdfjs-dist/wasm/{jbig2,openjpeg,qcms_bg}.wasm",
  ],
  { query: "?url&no-inline", import: "default", eager: true },
);

export async function loadReaderFile(name: string): Promise<Uint8Array> {
  const path = Object.keys(ADDRESSES).find((path) => path.endsWith(`/${name}`));
  const response = await fetch(ADDRESSES[path ?? ""] ?? name);
  if (!response.ok) throw new Error(`The file ${name} of the PDF reader did not arrive: ${response.status}`);
  return new Uint8Array(await response.arrayBuffer());
}
