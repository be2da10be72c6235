import type { IconName } from "../../icons/ICON_REGISTRY.ts";

/** A file on its way into a message. The owner uploads it and says how far that is. */
export interface ComposerAttachment {
  id: string;
  file: Pick<File, "name" | "size">;
  /** "image", "video", or anything else for a plain file. */
  type: string;
  /** "uploading", "failed", or anything else once it is there. */
  status?: string | undefined;
  previewUrl?: string | undefined;
}

export type AttachKind = "image" | "video" | "file";

export interface AttachOption {
  /** That of an `AttachKind` opens the picker for such files. */
  id: string;
  label: string;
  iconName?: IconName;
  hidden?: boolean;
  disabled?: boolean;
  onClick?: () => void;
}

export const ATTACHMENT_ACCEPT_BY_KIND: Record<AttachKind, string> = {
  image: "image/*",
  video: "video/*",
  file: "*/*",
};
