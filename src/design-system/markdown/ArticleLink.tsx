/*
 * Decides what a link in an article becomes: bare words without an address, a player for a video
 * file, a section link for "#", and an external link for the rest.
 */
import { type MouseEvent, type ReactNode, useContext } from "react";
import { Link } from "../links/Link.tsx";
import { ArticleEventsContext } from "./ArticleEvents.ts";
import { ArticleVideo } from "./ArticleVideo.tsx";

export type ArticleLinkProps = { href?: string | undefined; children?: ReactNode };

/**
 * Fits anywhere in the address, so "/c.mp4?t=3" is a video, but in small letters only: "/d.MP4"
 * stays a link.
 */
const VIDEO = /\.(?:mp4|mov|webm|avi|mkv)/;

export function ArticleLink({ href, children }: ArticleLinkProps) {
  const { onSectionClicked = scrollToSection } = useContext(ArticleEventsContext);
  // An address that is not safe has been taken away.
  if (!href) return children;
  if (VIDEO.test(href))
    return (
      <ArticleVideo
        url={href}
        title={typeof children === "string" && children !== href ? children : undefined}
      />
    );
  if (!href.startsWith("#")) {
    return (
      <Link variant="with-arrow" size="large" inline external href={href}>
        {children}
      </Link>
    );
  }

  function openSection(event: MouseEvent) {
    // Otherwise the browser would follow the "#" as well, even when the page handles the press.
    event.preventDefault();
    // The parser encodes the address, while ids hold the characters themselves:
    // "%E4%BB%B7%E6%A0%BC" has to become "价格".
    onSectionClicked(decode(href?.slice(1) ?? ""));
  }
  return (
    <Link variant="with-arrow" size="large" inline href={href} onClick={openSection}>
      {children}
    </Link>
  );
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text; // "100%" is no code
  }
}

/**
 * Does nothing if no heading has this id.
 */
function scrollToSection(headingId: string): void {
  const isStill = matchMedia("(prefers-reduced-motion: reduce)").matches;
  document.getElementById(headingId)?.scrollIntoView({ behavior: isStill ? "auto" : "smooth" });
}
