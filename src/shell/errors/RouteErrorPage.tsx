/*
 * Chooses what a failed route shows. An error of loading code leads to what the layout offers
 * through `OpenWorkContext`, or else to a reload; any other error is reported and shown on the
 * standalone page. The reload waits for a network and for pending writes, asks first when not
 * everything was written, and gives way to the standalone page when it isn't carried out.
 */
import { useContext, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useRouteError } from "react-router";
import { isChunkLoadError } from "../../core/pages/isChunkLoadError.ts";
import { whenWritten } from "../../core/services/unsavedWork.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { captureError, type ErrorPageProps } from "./captureError.ts";
import { OpenWorkContext } from "./OpenWorkContext.ts";
import styles from "./RouteErrorPage.module.css";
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
  // The context's default is undefined, and `??` treats null alike, so a layout that provides
  // neither gets the reload.
  return useContext(OpenWorkContext) ?? <ReloadForCode {...props} />;
}

/**
 * Without a network a reload would leave the person with the browser's own error page, so it waits for one. It would also
 * break off a save, and hide why one has failed.
 */
function ReloadForCode(props: ErrorPageProps) {
  const isOnline = useIsOnline();
  // Starts with "reloading". "asking" goes back to it when the button is pressed, which runs the
  // whole wait again and so can ask again; "givenUp" is not left.
  const [phase, setPhase] = useState<"reloading" | "asking" | "givenUp">("reloading");
  useEffect(() => {
    if (!isOnline || phase !== "reloading") return;
    let isLeft = false;
    void whenWritten().then(async (isAllWritten) => {
      // The network may have dropped, or the page may be gone, while the writes were pending. A
      // late answer must then neither reload nor set a phase.
      if (isLeft) return;
      if (!isAllWritten) setPhase("asking");
      else if (!(await reloadForPageCode())) setPhase("givenUp");
    });
    return () => {
      isLeft = true;
    };
  }, [isOnline, phase]);
  // Being offline outranks each phase. The phase is kept meanwhile, so a question that was open
  // comes back with the network, and an interrupted "reloading" begins anew.
  if (!isOnline || phase === "givenUp") return <StandaloneErrorPage {...props} />;
  return phase === "asking" ? <ReloadQuestion onReload={() => setPhase("reloading")} /> : <FullPageLoader />;
}

function ReloadQuestion({ onReload }: { onReload: () => void }) {
  const { t } = useTranslation();
  return (
    <Stack $align className={styles.question}>
      <Text $preset="h3">{t("NewVersionHasToStart")}</Text>
      <Button onPress={onReload}>{t("Reload")}</Button>
    </Stack>
  );
}

function BrokenPage(props: ErrorPageProps) {
  const { error, navHref, customMessage } = props;
  // Done in an effect with these dependencies, so that the same failure isn't reported again each
  // time the page renders.
  useEffect(() => {
    console.error("[ErrorBoundary] Full error details:", error);
    captureError("route-error-boundary", { error, navHref, customMessage });
  }, [error, navHref, customMessage]);
  return <StandaloneErrorPage {...props} />;
}
