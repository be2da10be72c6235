/**
 * Wraps a picked file for the prompt input and later frees what the wrapping took. An image gets
 * an object URL, which keeps its data reachable until it is revoked, so whoever drops an
 * attachment must pass it to releaseAttachment.
 */
export interface PromptAttachment {
  id: string;
  name: string;
  type: "image" | "audio" | "file";
  file: File;
  /** Of an image; it works until `releaseAttachment`. */
  previewUrl?: string;
}

export function createAttachment(file: File): PromptAttachment {
  // "image/png" gives "image" and "audio/mpeg" gives "audio"; "application/pdf" or an empty type
  // ends up as "file".
  const [kind] = file.type.split("/");
  return {
    id: `${Date.now()}-${Math.random().toString(36).slice(2, 11)}`,
    name: file.name,
    type: kind === "image" || kind === "audio" ? kind : "file",
    file,
    ...(kind === "image" && { previewUrl: URL.createObjectURL(file) }),
  };
}

export function releaseAttachment({ previewUrl }: PromptAttachment): void {
  if (previewUrl) URL.revokeObjectURL(previewUrl);
}
