import { useContext, useEffect, useState } from "react";
import { useRouteError } from "react-router";
import { isChunkLoadError } from "../../core/pages/isChunkLoadError.ts";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";
import { captureError, type ErrorPageProps } from "./captureError.ts";
import { OpenWorkContext } from "./OpenWorkContext.ts";
import { reloadForPageCode } from "./reloadForPageCode.ts";
import { StandaloneErrorPage } from "./StandaloneErrorPage.tsx";
import { useIsOnline } from "./useIsOnline.ts";

export type RouteErrorPageProps = Omit<ErrorPageProps, "error">;

/** Takes the place of a page that failed. */
export function RouteErrorPage(props: RouteErrorPageProps) {
  const error = useRouteError();
  return isChunkLoadError(error) ? (
    <MissingCode {...props} error={error} />
  ) : (
    <BrokenPage {...props} error={error} />
  );
}

function MissingCode(props: ErrorPageProps) {
  return useContext(OpenWorkContext) ?? <ReloadForCode {...props} />;
}

/** Without a network a reload would leave the person with the browser's own error page, so it waits for one. */
function ReloadForCode(props: ErrorPageProps) {
  const isOnline = useIsOnline();
  const [hasGivenUp, setHasGivenUp] = useState(false);
  useEffect(() => {
    if (isOnline) void reloadForPageCode().then((isReloading) => setHasGivenUp(!isReloading));
  }, [isOnline]);
  return isOnline && !hasGivenUp ? <FullPageLoader /> : <StandaloneErrorPage {...props} />;
}

function BrokenPage(props: ErrorPageProps) {
  const { error, navHref, customMessage } = props;
  useEffect(() => {
    console.error("[ErrorBoundary] Full error details:", error);
    captureError("route-error-boundary", { error, navHref, customMessage });
  }, [error, navHref, customMessage]);
  return <StandaloneErrorPage {...props} />;
}
