const ASSET_EXTENSION_BY_MIME: Readonly<Record<string, string>> = {
  "image/jpeg": "jpg",
  "image/jpg": "jpg",
  "image/png": "png",
  "image/gif": "gif",
  "image/webp": "webp",
  "image/heic": "heic",
  "image/heif": "heif",
  "image/svg+xml": "svg",
  "application/pdf": "pdf",
};

/** That of the file's name as it is written, else the usual one of its type. */
export const getFileExtension = ({ name, type }: Pick<File, "name" | "type">): string =>
  /\.([^.]+)$/.exec(name)?.[1] ?? ASSET_EXTENSION_BY_MIME[type] ?? "jpg";
