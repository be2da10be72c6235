/*
 * Shows the full error while the browser is online and a no-connection notice while it is not, and
 * passes the error to captureError once. The connection state decides both what is drawn and when
 * the report may go out.
 */
import { useEffect, useRef } from "react";
import { clearStorageAndHardReload } from "../../core/storage/clearAllStorageStandalone.ts";
import { captureError, type ErrorPageProps } from "./captureError.ts";
import { WifiOffIcon } from "./ErrorIcons.tsx";
import { ErrorView } from "./ErrorView.tsx";
import { useIsOnline } from "./useIsOnline.ts";

/** Shows even when the program's own modules are what failed. */
export function StandaloneErrorPage(props: ErrorPageProps) {
  const isOnline = useIsOnline();
  const isReported = useRef(false);
  // Without a dependency list this runs after each render, so the render that follows the return
  // of the network sends what was held back.
  useEffect(() => {
    if (!isOnline || isReported.current) return;
    isReported.current = true;
    console.error("[StandaloneErrorPage] Error:", props.error);
    captureError("standalone-error-page", props);
  });

  return (
    <ErrorView
      error={props.error}
      variant={isOnline ? "default" : "offline"}
      illustration={isOnline ? <ErrorSign /> : <OfflineSign />}
      hasDetails={isOnline}
      clearCache={clearStorageAndHardReload}
    />
  );
}

const ErrorSign = () => (
  <div className="error-sign">
    <span aria-hidden>⚠</span>
    Error Occurred
  </div>
);

const OfflineSign = () => (
  <div className="error-sign offline">
    <WifiOffIcon />
    No Connection
  </div>
);
