import { useCanOpen } from "../../core/permissions/useCanOpen.ts";
import { type LinkTarget, readLink } from "./readLink.ts";

/** Gives `readLink` for the member: a page that is closed to them is nowhere. */
export function useReadLink(): (link: string | undefined) => LinkTarget | undefined {
  const canOpen = useCanOpen();
  return (link) => {
    const target = readLink(link);
    return target?.isInside && !canOpen(target.address) ? undefined : target;
  };
}
