import { useEffect } from "react";
import { useStableCallback } from "../../behaviour/useStableCallback.ts";

/** How a list goes on that its service gives in pages; named as the server-state cache names it. */
export interface NextPages {
  fetchNextPage?(): unknown;
  hasNextPage?: boolean;
  /** While the list is read anew, a call for the next page would only join that reading. */
  isFetching?: boolean;
  isFetchingNextPage?: boolean;
  /** The person says when to try again. */
  isFetchNextPageError?: boolean;
}

/** In px from the end of what is loaded. */
const NEAR = 200;

/** Asks for the next page when the end comes near, and at once while the list is shorter than its container. */
export function useNextPages(container: HTMLElement | null, pages: NextPages) {
  const {
    fetchNextPage,
    hasNextPage = false,
    isFetching = false,
    isFetchingNextPage = false,
    isFetchNextPageError = false,
  } = pages;
  const isReady = hasNextPage && !isFetching && !isFetchingNextPage && !isFetchNextPageError;
  const readOn = useStableCallback(() => {
    if (!isReady || !container) return;
    const { scrollHeight, scrollTop, clientHeight } = container;
    if (scrollHeight - scrollTop - clientHeight < NEAR) fetchNextPage?.();
  });

  useEffect(() => {
    if (isReady && container) readOn();
  }, [isReady, container, readOn]);

  useEffect(() => {
    container?.addEventListener("scroll", readOn, { passive: true });
    return () => container?.removeEventListener("scroll", readOn);
  }, [container, readOn]);
}
