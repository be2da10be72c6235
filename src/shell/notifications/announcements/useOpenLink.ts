import { useNavigate } from "react-router";
import type { LinkTarget } from "../readLink.ts";
import { useCloseInbox } from "../useCloseInbox.ts";

/** Opens what an announcement links to: a web page in a tab of its own, a page of the dashboard in place. */
export function useOpenLink(onLeave?: () => void): (target: LinkTarget) => void {
  const navigate = useNavigate();
  const closeInbox = useCloseInbox();
  return ({ address, isInside }) => {
    if (!isInside) {
      window.open(address, "_blank", "noopener,noreferrer");
      return;
    }
    closeInbox();
    onLeave?.();
    void navigate(address);
  };
}
