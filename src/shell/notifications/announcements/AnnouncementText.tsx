import type { MouseEvent } from "react";
import { TextContext, type TextContextProps } from "../../../design-system/typography/TextContext.tsx";
import { type LinkTarget, readLink } from "../readLink.ts";

export interface AnnouncementTextProps extends Pick<TextContextProps, "$largeText" | "className"> {
  markup: string;
  openLink: (target: LinkTarget) => void;
}

/** What somebody was typing would be lost if a link in it took the place of the whole dashboard. */
export function AnnouncementText({ openLink, ...text }: AnnouncementTextProps) {
  function follow(event: MouseEvent) {
    const link = event.target instanceof Element ? event.target.closest("a") : null;
    const target = readLink(link?.href);
    if (target === undefined) return;
    event.preventDefault();
    openLink(target);
  }
  return <TextContext {...text} onClick={follow} />;
}
